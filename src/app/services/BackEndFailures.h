/*
 * Holds the texts and codes that answers are compared with, and the exceptions that stand for
 * them. HttpService matches an answer against the constants and throws the failure that fits. Some
 * failures say everything by their type, others carry a code or a message for the caller to read.
 */
#pragma once

#include <stdexcept>
#include <string>

#include "app/services/Failure.h"
#include "engine/base/Enumeration.h"
#include "engine/base/Http.h"

// What the back end and the way to it can answer, and the failures that this becomes.

namespace Quillo::Constants {

namespace Errors {
// Taken from the engine, not written out again, so that comparing them with the transport's error
// text keeps working if the wording changes there.
inline constexpr const char* NoHost = Engine::hostNotFound;
inline constexpr const char* NoConnection = Engine::noConnection;
inline constexpr const char* Auth0UserExists = "user_exists";
inline constexpr const char* Auth0InvalidPassword = "invalid_password";
inline constexpr const char* Auth0InvalidEmail = "invalid email address";
inline constexpr const char* Auth0WrongEmailOrPassword = "invalid_user_password";
// Differs from ApiUnauthorized only in the case of its first letter, so a comparison that ignores
// case would confuse the two.
inline constexpr const char* Auth0AccountBlocked = "unauthorized";
inline constexpr const char* Auth0InvalidRefreshToken = "invalid_refresh_token";
inline constexpr const char* Auth0PasswordLeaked = "password_leaked";
inline constexpr const char* ApiInvalidUser = "Invalid User";
inline constexpr const char* ApiNoAuthId = "No Auth Id";
inline constexpr const char* ApiInvalidLesson = "Invalid Lesson";
inline constexpr const char* ApiUserExists = "User Already Exists";
// HttpService compares this and ApiNoAuthId with the whole message, so case and spaces count.
inline constexpr const char* ApiUnauthorized = "Unauthorized";
} // namespace Errors

namespace ErrorCodes {
namespace General {
// Codes are kept as text because the error's code is read as text. The same digits stand for other
// things as numbers in NoNetworkException: "10001" here is a parameter error, 10001 there is
// HostNotFound.
inline constexpr const char* InvalidParameter = "10001";
inline constexpr const char* MissingParameter = "10002";
} // namespace General
namespace Lesson {
inline constexpr const char* Invalid = "20051";
} // namespace Lesson
namespace User {
inline constexpr const char* Invalid = "20001";
inline constexpr const char* AlreadyExists = "20002";
inline constexpr const char* CreationFailed = "20021";
inline constexpr const char* PhoneNumberAlreadyUsed = "20023";
inline constexpr const char* InvalidPhoneNumber = "20025";
inline constexpr const char* RequestNumberTooFrequently = "20026";
} // namespace User
} // namespace ErrorCodes

// The steps of the host's registration.
ENUMERATION(OnboardingStates, Unknown, Start, FinishedOnboardingGame, FinishedChildReg, ParentOnboarding)

} // namespace Quillo::Constants

namespace Quillo::Exceptions {

// These derive straight from std::exception and have no fields. A handler for std::runtime_error
// doesn't catch them, though it does catch the three classes further down.
FAILURE(AccountBlockedException)
FAILURE(AlreadyRegisteredException)
FAILURE(ExitNotSupportedException)
FAILURE(InvalidChildException)
FAILURE(InvalidEmailException)
FAILURE(InvalidLessonException)
FAILURE(InvalidPasswordException)
FAILURE(InvalidPhoneNumberException)
FAILURE(InvalidTokenException)
FAILURE(InvalidUserException)
FAILURE(ModuleDoesNotExistException)
FAILURE(NoEmailException)
FAILURE(NoOpenIdTokenException)
FAILURE(NoPasswordException)
FAILURE(NoRefreshTokenException)
FAILURE(NoWifiException)
FAILURE(PasswordLeakedException)
FAILURE(PhoneNumberAlreadyUsedException)
FAILURE(UserDataExistsException)
FAILURE(WrongEmailOrPasswordException)

// The request did not get through.
class NoNetworkException : public std::runtime_error {
public:
    // HttpService picks the first two by the transport's error text, and Other when neither text
    // fits and the network can't be reached.
    enum Codes { HostNotFound = 10001, NoConnection = 10002, Other = 10003 };

    // The text is made from the number: 10002 gives "NoNetworkException 10002".
    explicit NoNetworkException(int code) : runtime_error("NoNetworkException " + std::to_string(code)), Code(code) {}

    // Being const, it is copied along with the exception but rules out assigning one exception to
    // another.
    const int Code;
};

// Not related to NoNetworkException or HttpException, so each needs a handler of its own.
class NetworkException : public std::runtime_error {
public:
    NetworkException(const std::string& message, int code) : runtime_error(message), ResponseCode(code) {}

    const int ResponseCode;
};

class HttpException : public std::runtime_error {
public:
    // The message is stored twice, so what() and errorMessage give the same text.
    HttpException(long responseCode, const std::string& errorMessage)
        : runtime_error(errorMessage), responseCode(responseCode), errorMessage(errorMessage) {}

    const long responseCode;
    const std::string errorMessage;
};

} // namespace Quillo::Exceptions
