// Only a server that several worlds share asks for these.
namespace Korvane.Game.Meta.Quest;

/// <summary>A newcomer has chosen what to wear.</summary>
public readonly record struct StartQuestClothesSelectedMessage(Core.Player.IPlayer Player);
