using Korvane.Game.Core.Triggers.TriggerDetection;

namespace Korvane.Game.Core.Player;

/// <summary>Lets others find a player to do something with.</summary>
public sealed class PlayerTriggerMarker : TriggerMarker
{
    public IPlayer Player => field ??= Object.FindInParent<IPlayer>()!;
    public override bool IsSomebody => true;
}
