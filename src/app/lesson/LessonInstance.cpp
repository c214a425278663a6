/*
 * Lists the fields of each host record for the RECORD macro; a member added to one of the structs
 * has to be listed here to take part.
 */
#include "app/lesson/LessonInstance.h"

#include "engine/base/Records.h"

namespace Quillo::CurriculumData {

RECORD(LessonPractiseInstance, FIELDS(gameId, zorbelConfig, lessonId))
RECORD(ClassroomTaskInstance, FIELDS(gameId, taskId))
RECORD(LessonInstance::Game, FIELDS(gameId, version, simpleUnitSet0, parUnitSet0, parUnitSet1, phraseUnitSet0,
                                    phraseUnitSet1, phraseUnitSet2, zorbelConfig))
RECORD(LessonInstance, FIELDS(activities, lessonId, practice, stickerPrize))

} // namespace Quillo::CurriculumData
