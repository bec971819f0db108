/*
 * Listens to the local player's health and hands the direction of each harmful hit to the damage
 * effect of the view. Hits by anything but a firearm or a melee blow show nothing, and neither do
 * hits that arrive while there is no view.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI;
using Korvane.Game.UI.Effects;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Weapon.UI;

/// <summary>Shows the local player where a blow or a shot came from.</summary>
public sealed class DamageIndicatorPresenter(Own<INetworkHealth> health, IViewService views)
    : Presenter<EffectView>(views.GetViewProvider<EffectViewProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        health.Follow(part => part.HitReceived += OnHitReceived, part => part.HitReceived -= OnHitReceived);
    }

    protected override void Attach(EffectView view)
    {
    }

    protected override void Detach(EffectView view)
    {
    }

    private void OnHitReceived(NetworkHitData hit)
    {
        // Damage counts as a negative change: -25 goes on, 0 and 10 are dropped.
        if (hit is not { HitAction: EHitAction.Damage, Amount: < 0 })
            return;

        // A shot tells which way it flew, a blow where it came from.
        if (hit.HitType == EHitType.Firearm)
            Play(hit.Direction);
        else if (hit.HitType == EHitType.Melee)
            Play(-hit.Direction);
    }

    /// <summary>
    /// Expects the way the harm travelled, which is why the caller turns the direction of a blow
    /// round.
    /// </summary>
    private void Play(Vector3 way)
    {
        if (View?.TryGetEffect<DamageIndicatorEffect>(out var effect) == true)
            effect.Play(way);
    }
}
