/*
 * Gathers the text keys for watching a player, so that callers share constants. The values are
 * keys, not the words shown, so a changed value needs the same change wherever the texts are
 * stored.
 */
namespace Korvane.Game.Infrastructure.DeepLink;

/// <summary>Texts for those who came to watch somebody.</summary>
public static class SpectateKeys
{
    public const string ServerUnavailable = "_spectateServerUnavailable";
    public const string NoCharacter = "_spectateNoCharacter";
    public const string SelectCharacter = "_spectateSelectCharacter";
    public const string Failed = "_spectateFailed";
    public const string PopUpHeader = "_spectatePopUpHeader";
    public const string PopUpSameServer = "_spectatePopUpSameServer";
    public const string PopUpOtherServer = "_spectatePopUpOtherServer";
}
