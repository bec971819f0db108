using System.Text.Json.Serialization;
using Korvane.Game.Infrastructure.Data;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.ItemViewManagement;

/// <summary>Where an element of the HUD stands and how large it is, in units of a screen 720 high.</summary>
[method: JsonConstructor]
public sealed record ItemData(string Id, Vector2Data AnchorMin, Vector2Data AnchorMax, Vector2Data AnchoredPosition, Vector2Data Size)
{
    /// <param name="anchor">Share of the screen, (0, 0) lower left to (1, 1) upper right.</param>
    /// <param name="position">Of its middle, from there.</param>
    public ItemData(string id, Vector2 anchor, Vector2 position, Vector2 size)
        : this(id, anchor.AsVector2Data(), anchor.AsVector2Data(), position.AsVector2Data(), size.AsVector2Data())
    {
    }

    /// <param name="place">Of something with a size, at a point of the screen.</param>
    public ItemData(string id, HudPlace place)
        : this(id, place.Place.AnchorMin, place.Place.Offset + (new Vector2(0.5f) - place.Place.Pivot) * new Vector2(place.Width, place.Height),
            new(place.Width, place.Height))
    {
    }
}

/// <summary>The whole arrangement, as it is kept. An element may stand there several times.</summary>
public sealed record ItemViewManagementData(ItemData[] ItemsData);

public static class ItemDataExtensions
{
    private const float SmallestMove = 0.5f;

    /// <summary>Same place, same size, as far as anybody can see.</summary>
    public static bool IsLike(this ItemData data, ItemData other) => IsNear(data.AnchorMin, other.AnchorMin) && IsNear(data.AnchorMax, other.AnchorMax)
        && IsNear(data.AnchoredPosition, other.AnchoredPosition) && IsNear(data.Size, other.Size);

    public static Place GetPlace(this ItemData data) =>
        new(data.AnchorMin.AsEngineVector2(), data.AnchorMax.AsEngineVector2(), new(0.5f), data.AnchoredPosition.AsEngineVector2());

    /// <summary>Of a widget with a size of its own, also before it was ever seen and laid out.</summary>
    public static ItemData GetItemDataFromRect(this RectTransform rect, string id) => new(id, rect.Place.AnchorMin.AsVector2Data(),
        rect.Place.AnchorMax.AsVector2Data(), rect.AnchoredPosition.AsVector2Data(), new(rect.Widget.Width, rect.Widget.Height));

    private static bool IsNear(Vector2Data one, Vector2Data other) => Vector2.Distance(one.AsEngineVector2(), other.AsEngineVector2()) < SmallestMove;
}
