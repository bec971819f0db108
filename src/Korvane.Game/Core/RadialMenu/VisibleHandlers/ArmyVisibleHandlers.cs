/*
 * Decides which army buttons a player sees, those for guard duty by the provider's GuardRequested
 * and OnGuard.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;

namespace Korvane.Game.Core.RadialMenu.VisibleHandlers;

public sealed class ArmyActionButtonsVisibleHandler() : FractionWorkVisibleHandler(EFractionFeature.Army);

/// <summary>For soldiers on duty, at one step of a watch.</summary>
public abstract class ArmyGuardDutyHandler(bool isRequested, bool isOnGuard) : FractionWorkVisibleHandler(EFractionFeature.Army)
{
    /// <summary>
    /// Without an army provider the button stays hidden. Once OnGuard is true the request no longer
    /// counts, and the leave button shows either way. Off guard, GuardRequested picks between start
    /// (false) and cancel (true), so no two of these three show together.
    /// </summary>
    public override bool IsVisible(IPlayer player) => base.IsVisible(player)
        && player.NetworkProviders.Get<INetworkArmyFractionProvider>() is { } army
        && army.OnGuard == isOnGuard && (isOnGuard || army.GuardRequested == isRequested);
}

public sealed class ArmyGuardDutyStartHandler() : ArmyGuardDutyHandler(isRequested: false, isOnGuard: false);

public sealed class ArmyGuardDutyCancelHandler() : ArmyGuardDutyHandler(isRequested: true, isOnGuard: false);

public sealed class ArmyGuardDutyLeaveHandler() : ArmyGuardDutyHandler(isRequested: false, isOnGuard: true);

/// <summary>For what is done at a post.</summary>
public sealed class ArmyGuardWorkHandler() : ArmyGuardDutyHandler(isRequested: false, isOnGuard: true);
