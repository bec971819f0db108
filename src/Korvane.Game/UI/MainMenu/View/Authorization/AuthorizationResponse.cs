namespace Korvane.Game.UI.MainMenu.View.Authorization;

/// <summary>How a login or a registration ended. It never holds a password or a token.</summary>
/// <param name="ErrorKey">A text key; null after a success.</param>
/// <param name="Messages">What the back end said about single fields.</param>
public readonly record struct AuthorizationResponse(string? ErrorKey, IReadOnlyDictionary<string, string[]>? Messages = null)
{
    public bool IsSuccess => ErrorKey is null;
}
