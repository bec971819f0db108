/*
 * Holds the routes as compile-time strings, to be appended to ServiceAddresses.ApiUrl. That ends
 * in a slash, so none of them begins with one. Those with numbered placeholders must be filled
 * first, which Formatter does for some; the others are used as they stand.
 */
namespace Korvane.Game.API.Routes;

/// <summary>Every address of the back end that the game knows, relative to its base address.</summary>
public static partial class Source
{
    public const string ApiEndpointAuthLogin = "auth/login";
    public const string ApiEndpointAuthRegistration = "auth/registration";
    public const string ApiEndpointAuthLogout = "auth/logout";
    public const string ApiEndpointAuthLoginValidate = "auth/login/available";
    public const string ApiEndpointAuthMailValidate = "auth/email/available";
    public const string ApiEndpointAuthPowChallenge = "auth/pow/challenge";
    public const string ApiEndpointAuthConfirmationCodeRequest = "auth/password/forgot";
    public const string ApiEndpointAuthVerifyConfirmCode = "auth/password/verify";
    public const string ApiEndpointAuthResetPassword = "auth/password/reset";
    public const string ApiEndpointUsersMe = "users/me";
    public const string ApiEndpointUsersPlayers = "users/players";
    /// <summary>
    /// ApiEndpointUsersPlayers narrowed by a query: server 3 gives users/players?server_id=3.
    /// </summary>
    public const string ApiEndpointUsersPlayersByServer = "users/players?server_id={0}";
    public const string ApiEndpointUsersPlayersSkinCreate = "users/players/skins";
    public const string ApiEndpointUsersServers = "users/servers";
    public const string ApiEndpointNews = "news?lang={0}&page={1}";
    /// <summary>
    /// The language is the second value here, but the first in ApiEndpointNews.
    /// </summary>
    public const string ApiEndpointNewsSingle = "news/{0}?lang={1}";
    public const string ApiEndpointClientVersions = "client/versions";
    public const string ApiEndpointClientCdnSources = "client/cdn";
}
