/*
 * Fixes verb and path for reading and updating the account; the update's fields travel as form
 * data.
 */
namespace CorvaneEngine;

public sealed class UserInfoRequest() : TokenRequest(Verb.GET, "api/user");

public sealed class UserUpdateRequest(IReadOnlyCollection<KeyValuePair<string, string>> fields) : TokenRequest(Verb.POST, "api/user/update", fields);
