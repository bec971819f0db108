using System.Text.Json.Serialization;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>The picture and the word for one exact class of markers.</summary>
public sealed record TriggerTypeSprite(Type Type, MaterialIconKind Icon, string CaptionKey)
{
    /// <summary>The button that offers it.</summary>
    public EInteractionController Button { get; init; } = EInteractionController.Player;

    [JsonIgnore] public Picture Sprite => Icons.Get(Icon);

    /// <summary>Every marker that somebody can act on. Buttons and signs show the same. When two lie exactly in one direction, the first goes first.</summary>
    public static IReadOnlyList<TriggerTypeSprite> All { get; } =
    [
        Of<InteractionTriggerPointMarker>(MaterialIconKind.GestureTap, "_offerUse"),
        Of<LocalInteractionTriggerMarker>(MaterialIconKind.MapMarkerCheck, "_offerUse"),
        Of<FurnitureTriggerZone>(MaterialIconKind.Bed, "_offerLie"),
        Of<PlayerTriggerMarker>(MaterialIconKind.AccountVoice, "_offerPerson", EInteractionController.Special),
        Of<VehicleTriggerMarker>(MaterialIconKind.Car, "_offerVehicle", EInteractionController.Special),
        .. Features.All.SelectMany(static feature => feature.Offers),
    ];

    /// <summary>A class without a line of its own looks like a plain place.</summary>
    public static TriggerTypeSprite Find(Type type) => FindAmong(All, type) ?? All[0];

    public static TriggerTypeSprite? FindAmong(IReadOnlyList<TriggerTypeSprite> sprites, Type type)
    {
        for (var i = 0; i < sprites.Count; i++)
        {
            if (sprites[i].Type == type)
                return sprites[i];
        }

        return null;
    }

    public static TriggerTypeSprite Of<T>(
        MaterialIconKind icon, string captionKey, EInteractionController button = EInteractionController.Player) where T : ITriggerMarker =>
        new(typeof(T), icon, captionKey) { Button = button };
}
