/*
 * Names the record's fields for its reading and writing as JSON; a field that is not listed stays
 * at its default.
 */
#include "app/host/UnityConfig.h"

#include "engine/base/Records.h"

namespace Quillo::ModuleRouting {

RECORD(UnityConfig, FIELDS(context, lesson, game, lessonPractice, classroomTask, enableMicrophone, enableCamera,
                           supportLanguage, isRepeatingLesson, quilloId, userFirstName, childId, childFirstName,
                           childAvatarId, quilloToken, didFinish, isChina, isProd, isRevisionLesson))

} // namespace Quillo::ModuleRouting
