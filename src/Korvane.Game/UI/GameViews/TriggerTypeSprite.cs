using System.Text.Json.Serialization;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>The picture and the word for one exact class of markers.</summary>
public sealed record TriggerTypeSprite(Type Type, MaterialIconKind Icon, string CaptionKey)
{
    [JsonIgnore] public Picture Sprite => Icons.Get(Icon);

    /// <summary>Every marker that somebody can act on, one line for each. Buttons and signs show the same.</summary>
    public static IReadOnlyList<TriggerTypeSprite> All { get; } =
    [
        Of<InteractionTriggerPointMarker>(MaterialIconKind.GestureTap, "_offerUse"),
        Of<LocalInteractionTriggerMarker>(MaterialIconKind.MapMarkerCheck, "_offerUse"),
        Of<FurnitureTriggerZone>(MaterialIconKind.Bed, "_offerLie"),
        Of<PlayerTriggerMarker>(MaterialIconKind.AccountVoice, "_offerPerson"),
        Of<VehicleTriggerMarker>(MaterialIconKind.Car, "_offerVehicle"),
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

    private static TriggerTypeSprite Of<T>(MaterialIconKind icon, string captionKey) => new(typeof(T), icon, captionKey);
}
