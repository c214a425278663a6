#pragma once

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"

namespace Quillo::Inputs {

// A row of flags that shows which language is chosen. It changes no text but its own.
class LanguageSwitchView : public Engine::Component {
public:
    struct FlagProperties {
        Engine::Ref<Engine::Image> flag;
        Engine::Ref<Engine::Label> flagName;
    };
    // The first that is set counts.
    struct Config {
        bool isEnglish = false;
        bool isGerman = false;
        bool isItalian = false;
        bool isFrench = false;
        bool isTraditionalChinese = false;
        bool isSimplifiedChinese = false;
        bool isSpanish = false;
    };

    Engine::Ref<Engine::Image> defaultFlag; // that of the chosen language
    FlagProperties englishFlag;
    FlagProperties germanFlag;
    FlagProperties italianFlag;
    FlagProperties frenchFlag;
    FlagProperties simplifiedChineseFlag;
    FlagProperties traditionalChineseFlag;
    FlagProperties spanishFlag;
    Engine::Ref<Engine::Label> txtLanguageSelection;
    Engine::Colour activeColor;
    Engine::Colour inActiveColor{1, 1, 1, 0.5f};

    void Load(Config config);
    void SetToEnglish() { Choose(englishFlag); }
    void SetToGerman() { Choose(germanFlag); }
    void SetToItalian() { Choose(italianFlag); }
    void SetToFrench() { Choose(frenchFlag); }
    void SetToTraditionalChinese() { Choose(traditionalChineseFlag); }
    void SetToSimplifiedChinese() { Choose(simplifiedChineseFlag); }
    void SetToSpanish() { Choose(spanishFlag); }

private:
    void Choose(const FlagProperties& chosen);
};

} // namespace Quillo::Inputs
