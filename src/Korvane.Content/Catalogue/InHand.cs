using Korvane.Game.Core.Player.Props;

namespace Korvane.Content.Catalogue;

/// <summary>How a thing gets into its holder's right hand, where everybody sees it.</summary>
/// <param name="Gesture">The movement that takes it out, and puts it away in the end; null where only the server does.</param>
/// <param name="Prop">By which the server says that somebody has it in the hand, whatever they do.</param>
public sealed record InHand(string? Gesture = null, EPlayerProp Prop = EPlayerProp.None);
