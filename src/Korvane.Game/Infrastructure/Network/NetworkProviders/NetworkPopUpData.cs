namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>The texts of a question to the player. Header and content are text keys.</summary>
/// <param name="IsContentParametersLocalized">Some parameters are text keys, those whose bit is set in the mask.</param>
/// <param name="LocalizedContentParametersMask">0 also means all.</param>
public readonly record struct NetworkPopUpData(
    string HeaderKeyName, string ContentKeyName, string[] HeaderParameters, string[] ContentParameters,
    bool IsContentParametersLocalized, int LocalizedContentParametersMask)
{
    public const int AllParametersMask = -1;

    public NetworkPopUpData(string headerKeyName, string contentKeyName, params string[] contentParameters)
        : this(headerKeyName, contentKeyName, [], contentParameters, false, AllParametersMask)
    {
    }
}
