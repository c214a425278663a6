/*
 * Builds one lesson record out of the events that the lesson and its games raise, and saves it as
 * JSON. StartLogging subscribes; a started lesson or game opens a record, interactions open
 * responses, and CompleteResponse turns these into events of the open game. Closing a game moves
 * it into the lesson and saves, and StopLogging saves for the last time. The lesson, the game and
 * the response are optionals, and a step that finds its own missing mostly does nothing.
 */
#include "app/log/LessonLoggingService.h"

#include "engine/base/Records.h"
#include "engine/base/Text.h"
#include "engine/device/Device.h"

namespace Quillo::Services {

using namespace Engine;
using namespace LessonLogging;
using ModuleRouting::Contexts;

namespace {

// Null when nothing was said.
Text TextOf(const Phrase& phrase) { return phrase ? Text(phrase.UnitValue()) : Text(); }

std::vector<std::string> DebugStrings(const Interactions& interactions) {
    std::vector<std::string> texts;
    for (const Interaction& interaction : interactions) texts.push_back(interaction.DebugString());
    return texts;
}

} // namespace

LessonLoggingService::LessonLoggingService(LessonActionsService& actions, ConfigService& config,
                                           LessonFlow::LessonFlowStore& flow, World& world)
    : actions(actions), config(config), flow(flow), world(world) {}

// An empty id means that the games belong to a lesson and take their ids from the flow store.
// Handlers are added only if they aren't yet, so no event is logged twice.
void LessonLoggingService::StartLogging(std::string freePlayGame) {
    freePlayGameId = std::move(freePlayGame);
    lesson.reset();
    game.reset();
    response.reset();
    if (!isListening) Listen(true);
}

void LessonLoggingService::StopLogging() {
    if (isListening) Listen(false);
    // Must come before the resets: without a lesson, Save would only retry older files and never
    // mark this one as over.
    Save(true);
    lesson.reset();
    game.reset();
}

void LessonLoggingService::Listen(bool on) {
    isListening = on;
    // One list serves for adding and removing, so a handler entered below is also taken off again.
    const auto hear = [&](auto& event, auto handler) { on ? event.Add(this, handler) : event.Remove(this, handler); };
    using Self = LessonLoggingService;
    hear(actions.OnRegisteredFeedback, &Self::RegisteredFeedback);
    hear(actions.OnStartedLesson, &Self::OnStartedLesson);
    hear(actions.OnCompletedLesson, &Self::OnCompletedLesson);
    hear(actions.OnStartedGame, &Self::OnStartedGame);
    hear(actions.OnCompletedGame, &Self::OnCompletedGame);
    hear(actions.OnSkippedGame, &Self::OnSkippedGame);
    hear(actions.OnResetGame, &Self::OnResetGame);
    hear(actions.OnQuitGame, &Self::OnQuitGame);
    hear(actions.OnCompletedActivity, &Self::OnCompletedActivity);
    hear(actions.OnSkippedActivity, &Self::OnSkippedActivity);
    hear(actions.OnResetActivity, &Self::OnResetActivity);
    hear(actions.OnAcceptedInteraction, &Self::OnAcceptedInteraction);
    // Accepted and rejected units can share a handler, as the response has its type since the
    // interaction.
    hear(actions.OnCheckAcceptedUnit, &Self::OnCheckedUnit);
    hear(actions.OnLabelAcceptedUnit, &Self::OnUnit);
    hear(actions.OnRejectedInteraction, &Self::OnRejectedInteraction);
    hear(actions.OnCheckRejectedUnit, &Self::OnCheckedUnit);
    hear(actions.OnInactiveInteraction, &Self::OnInactivity);
    hear(actions.OnMappedUnits, &Self::OnMappedUnits);
    hear(actions.OnWrapSelectedUnit, &Self::OnUnit);
}

void LessonLoggingService::AddGameEvent(Json event) {
    // What happens outside an open game is dropped.
    if (game) game->events.push_back(std::move(event));
}

void LessonLoggingService::RegisteredFeedback(EnjoymentResponses enjoyment, const std::string& customFeedback,
                                              bool couldGiveCustomFeedback) {
    // Nothing is saved here; the feedback reaches the disk with the next save.
    if (!lesson) return;
    lesson->enjoymentScore = enjoyment;
    if (!customFeedback.empty()) lesson->customFeedback = customFeedback;
    lesson->couldGiveCustomFeedback = couldGiveCustomFeedback;
}

void LessonLoggingService::OnStartedLesson() {
    OpenLesson(std::make_shared<LessonContext>(flow.currentLessonIndex));
    // Has to follow OpenLesson, which starts the record afresh. Records that OnStartedGame opens
    // keep the default, Tap.
    lesson->mode = flow.currentInteractionMode;
}

void LessonLoggingService::OnCompletedLesson() {
    if (lesson) lesson->completed = true;
}

void LessonLoggingService::OnStartedGame() {
    // A game can start without a started lesson, and then the launch context decides what is
    // recorded. With an unknown context no lesson is opened, and CloseGame later drops the game.
    if (!lesson && config.config) {
        const ModuleRouting::UnityConfig& launch = *config.config;
        if (launch.context == NameOf(Contexts::Learn)) {
            OpenLesson(std::make_shared<LessonContext>(launch.lesson ? launch.lesson->lessonId : 0));
        } else if (launch.context == NameOf(Contexts::FreePlay)) {
            OpenLesson(std::make_shared<Context>("Free Play"));
        } else if (launch.context == NameOf(Contexts::DynamicCourse)) {
            OpenLesson(std::make_shared<Context>("Dynamic Course"));
        }
    }
    OpenGame();
}

void LessonLoggingService::OpenLesson(std::shared_ptr<const Context> context) {
    const Device& device = world.System<Device>();
    // Throws away any earlier record and makes a new id, so all members have to be set after this.
    lesson.emplace();
    lesson->context = std::move(context);
    lesson->appId = device.productName;
    lesson->startTime = Now();
    // Without a launch configuration both ids stay null.
    if (config.config) {
        lesson->quilloId = config.config->quilloId;
        lesson->childId = config.config->childId;
    }
    lesson->appVersion = device.version;
    lesson->platform = device.platformName;
    lesson->deviceModel = WithoutPunctuation(device.model);
    lesson->deviceName = WithoutPunctuation(device.name);
    lesson->bundleId = device.packageId;
}

// A game that was still open is forgotten.
void LessonLoggingService::OpenGame() {
    game.emplace();
    game->gameId = freePlayGameId.empty() ? flow.currentGameId : freePlayGameId;
    game->startTime = Now();
}

void LessonLoggingService::OnCompletedGame(const std::string& gameId) {
    // Within a lesson the game stays open here, so the saved copy doesn't show it as completed
    // yet.
    if (freePlayGameId.empty()) return Save(false);
    CloseFreePlayGame(gameId, {.completed = true});
}

void LessonLoggingService::CloseGame(Ending ending) {
    // An ending without a start is still logged, as a game that starts and ends at nearly the same
    // moment.
    if (!game) OpenGame();
    game->completed = ending.completed;
    game->skipped = ending.skipped;
    game->reset = ending.reset;
    game->endTime = Now();
    if (lesson) lesson->games.push_back(std::move(*game));
    // Moving the content out leaves the optional filled. Without this reset, Save would list the
    // game a second time as still open.
    game.reset();
    Save(false);
}

void LessonLoggingService::CloseFreePlayGame(const std::string& gameId, Ending ending) {
    // Endings of other games are ignored, and so are all when no free play game was given.
    if (!freePlayGameId.empty() && freePlayGameId == gameId) CloseGame(ending);
}

void LessonLoggingService::OnMappedUnits(const std::vector<Units>& units, const Interactions& interactions) {
    unitsOfInteractions.Clear();
    // Stops at the shorter list: with three lists of units and two interactions, the third list is
    // ignored. If an interaction occurs twice, its later units count.
    for (std::size_t i = 0; i < std::min(units.size(), interactions.size()); ++i) {
        unitsOfInteractions[interactions[i]] = units[i];
    }
}

InteractionUnit LessonLoggingService::UnitsOf(const Interaction& interaction) const {
    InteractionUnit logged;
    if (const Units* units = unitsOfInteractions.Find(interaction)) {
        for (const Unit& unit : *units) {
            if (unit) logged.units.push_back({std::string(unit.UnitValue()), unit.UnitType()});
        }
    }
    return logged;
}

// Gives one entry for each interaction in the same order, an empty one where nothing is mapped.
std::vector<InteractionUnit> LessonLoggingService::UnitsOf(const Interactions& interactions) const {
    std::vector<InteractionUnit> all;
    all.reserve(interactions.size());
    for (const Interaction& interaction : interactions) all.push_back(UnitsOf(interaction));
    return all;
}

void LessonLoggingService::OnAcceptedInteraction(const Interaction& accepted, const Interactions& acceptable,
                                                 const Interactions& available, const Phrase& prompt) {
    OpenResponse("Accepted", accepted, acceptable, available, prompt);
}

void LessonLoggingService::OnRejectedInteraction(const Interaction& rejected, const Interactions& acceptable,
                                                 const Interactions& available, const Phrase& prompt) {
    OpenResponse("Rejected", rejected, acceptable, available, prompt);
}

// A response that still waits for its unit is forgotten.
void LessonLoggingService::OpenResponse(const char* type, const Interaction& interaction,
                                        const Interactions& acceptable, const Interactions& available,
                                        const Phrase& prompt) {
    response.emplace();
    // Units are looked up now rather than on completion, so a mapping that changes in between
    // can't alter the answer.
    response->response = UnitsOf(interaction);
    response->prompt = TextOf(prompt);
    response->acceptableInteractions = UnitsOf(acceptable);
    response->availableInteractions = UnitsOf(available);
    response->eventTime = Now();
    response->responseType = type;
}

void LessonLoggingService::CompleteResponse(const Unit& unit, const Phrase& phrase) {
    // A unit that no interaction came before is ignored. As the response is reset at the end, a
    // second unit for the same interaction is ignored too.
    if (!response) return;
    response->phrase = TextOf(phrase);
    if (unit) {
        response->unitValue = unit.UnitValue();
        response->unitType = unit.UnitType();
    }
    AddGameEvent(TypeOf<ResponseEvent>().Write(&*response));
    response.reset();
}

void LessonLoggingService::OnInactivity(const Interactions& acceptable, const Interactions& available,
                                        const Phrase& prompt) {
    // Goes straight into the game and leaves a waiting response untouched.
    const InactiveEvent event{.prompt = TextOf(prompt),
                              .acceptableInteractions = DebugStrings(acceptable),
                              .availableInteractions = DebugStrings(available),
                              .eventTime = Now()};
    AddGameEvent(TypeOf<InactiveEvent>().Write(&event));
}

void LessonLoggingService::Save(bool isOver) {
    // Even without a lesson, this is a chance to deliver logs that could not be written earlier.
    if (!lesson) return files.TryAgain();
    // Works on a copy, so that the lesson and its game stay open. With two closed games and one
    // open, the file lists three; once the third is closed, the next save again lists three, not
    // four.
    LessonData log = *lesson;
    log.endTime = Now();
    if (game) log.games.emplace_back(*game).endTime = Now();
    files.Save(ToJson(log), isOver);
}

} // namespace Quillo::Services
