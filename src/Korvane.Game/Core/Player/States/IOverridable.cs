using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>Its usual motion can be replaced, for example while a weapon is in the hand.</summary>
public interface IOverridable
{
    bool IsOverride { get; }

    /// <summary>Null brings the usual motion back.</summary>
    void Override(Motion? motion);
}
