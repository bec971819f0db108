/*
 * Brings the trigger features into the game: the labels screen, the configs, the templates and the
 * look of two kinds of network object. LocalTriggers.Templates goes both into the service config
 * and into the assets, so both hold the same Template objects. Dress works on an object that is
 * already built.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Assets;
using static Korvane.Game.UI.ViewService.EViewSortingOrder;

namespace Korvane.Content.Triggers;

/// <summary>Places that notice somebody or offer something to do.</summary>
public sealed class TriggersContent : FeatureContent
{
    public override IEnumerable<ScreenRow> Screens => [Screen<LabelsViewProvider, LabelsView>(LowerBackground)];

    public override IEnumerable<object> Tuning =>
    [
        SafeZones.Config,
        new TriggerInteractionServiceConfig(),
        new LocalTriggerServiceConfig { PrefabsMap = LocalTriggers.Templates },
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock)
    {
        Add(assets, SafeZones.Template, SafeZones.Build);
        Add(assets, "TriggerPoint", TriggerLook.Build);
        // These are Templates already, so they are registered as they are, under a key made from
        // their name and not from their trigger type.
        foreach (var template in LocalTriggers.Templates.Values)
            assets.Register(AssetKeys.Of(template.Name).Id, template);
    }

    public override void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
        // Both kinds get a ring of their own and differ only in the marker type; other kinds stay
        // as they came.
        if (kind == ENetworkObject.TriggerPoint)
            TriggerPointObject.Dress<TriggerPointMarker>(built, TriggerLook.Build());
        else if (kind == ENetworkObject.InteractionTriggerPoint)
            TriggerPointObject.Dress<InteractionTriggerPointMarker>(built, TriggerLook.Build());
    }
}
