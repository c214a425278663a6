/*
 * Names the members that the log's structs show in JSON. LessonLoggingService turns each response
 * and inactivity into JSON as it happens, and the whole LessonData at each save. A member added to
 * a struct has to be listed here as well to get into the file.
 */
#include "app/log/LessonLog.h"

#include "engine/base/Records.h"

namespace Quillo::LessonLogging {

RECORD(LoggedUnit, FIELDS(unit, unitType))
RECORD(InteractionUnit, FIELDS(units))
RECORD(ResponseEvent, FIELDS(eventType, response, prompt, phrase, acceptableInteractions, availableInteractions,
                             unitValue, unitType, eventTime, responseType))
RECORD(InactiveEvent, FIELDS(eventType, prompt, acceptableInteractions, availableInteractions, eventTime))
RECORD(GameData, FIELDS(gameId, events, startTime, endTime, completed, skipped, reset))
RECORD(Context, FIELDS(name))
RECORD(LessonContext, FIELDS(name, lesson))
RECORD(LessonData, FIELDS(lessonId, context, sessionId, appId, startTime, endTime, quilloId, childId, appVersion,
                          apiVersion, platform, deviceModel, deviceName, bundleId, curriculum, completed, languageId,
                          nextLessonIndex, mode, games, enjoymentScore, customFeedback, couldGiveCustomFeedback))

} // namespace Quillo::LessonLogging
