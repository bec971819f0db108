namespace Korvane.Game.Core.Nickname;

/// <summary>Why a player knows somebody's name for a while. Several reasons may hold at once.</summary>
[Flags]
public enum ETemporaryFriendSource
{
    None = 0,
    Arrest = 1,
    Documents = 2,
    Fraction = 4,
}
