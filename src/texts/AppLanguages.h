#pragma once

#include "engine/base/Enumeration.h"

namespace Quillo {

// The languages of the interface. TdCHN and SmCHN are traditional and simplified Chinese.
ENUMERATION(AppLanguages, EN, DE, IT, FR, TdCHN, SmCHN, ES, KO, JA, ID)
WRITTEN_BY_NAME(AppLanguages)

} // namespace Quillo
