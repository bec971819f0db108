namespace Korvane.Game.Core.Nickname;

/// <summary>Somebody whose name a player knows.</summary>
public readonly record struct FriendNetworkData(uint PlayerNetId, string Nickname);
