using System.Text.Json.Serialization;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>The picture for one exact class of markers.</summary>
public sealed record TriggerTypeSprite(Type Type, MaterialIconKind Icon)
{
    [JsonIgnore] public Picture Sprite => Icons.Get(Icon);

    /// <summary>Every marker that somebody can act on, one line for each. Buttons and signs show the same.</summary>
    public static IReadOnlyList<TriggerTypeSprite> All { get; } =
    [
        Of<InteractionTriggerPointMarker>(MaterialIconKind.GestureTap),
        Of<LocalInteractionTriggerMarker>(MaterialIconKind.MapMarkerCheck),
        Of<FurnitureTriggerZone>(MaterialIconKind.Bed),
        Of<PlayerTriggerMarker>(MaterialIconKind.AccountVoice),
        Of<VehicleTriggerMarker>(MaterialIconKind.Car),
    ];

    public static Picture? Find(Type type) => All.FirstOrDefault(entry => entry.Type == type)?.Sprite;

    private static TriggerTypeSprite Of<T>(MaterialIconKind icon) => new(typeof(T), icon);
}
