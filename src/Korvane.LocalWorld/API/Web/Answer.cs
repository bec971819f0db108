using Korvane.Game.API;
using Korvane.Game.API.Response;
using Microsoft.AspNetCore.Http;

namespace Korvane.LocalWorld.API.Web;

/// <summary>The ways in which the back end answers.</summary>
internal static class Answer
{
    public static IResult With<T>(T record) => Results.Json(record, ApiJson.Options);

    /// <summary>The player can do something about it; the code is one of <see cref="ApiErrorCodes"/>.</summary>
    public static IResult Refuse(string code) => Refuse(new ValidationError { Error = code });

    public static IResult Refuse<T>(T reason) where T : ValidationError =>
        Results.Json(reason, ApiJson.Options, statusCode: StatusCodes.Status422UnprocessableEntity);

    /// <summary>Only for tokens: the client then logs in again by itself.</summary>
    public static IResult RefuseToken() => Results.StatusCode(StatusCodes.Status401Unauthorized);
}
