using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.ItemViewManagement;

/// <summary>A screen of the HUD whose elements the player can put elsewhere.</summary>
public interface IItemViewManagement
{
    IReadOnlyList<ViewItemData> Items { get; }
}

/// <summary>An element of such a screen. Its copies do what it does.</summary>
public abstract class ViewItemData(string id)
{
    public string Id => id;

    /// <summary>The one that the screen is built with.</summary>
    public abstract Widget Widget { get; }

    /// <summary>One copy for each entry after the first; without any the element is hidden.</summary>
    /// <param name="usual">Where it is built. An element that nobody has moved stays in the hands of its screen, whatever its size.</param>
    public abstract void Apply(IReadOnlyList<ItemData> entries, ItemData? usual);
}

/// <param name="buttons">The screen's own list. Its first member is the one that the screen is built with.</param>
public sealed class ViewItemData<T>(string id, List<T> buttons, Func<T, T> copy) : ViewItemData(id) where T : Widget
{
    private readonly float _height = buttons[0].Height;
    private readonly (Widget Parent, Place Place) _home = (buttons[0].ParentWidget!, buttons[0].Place);

    public override Widget Widget => buttons[0];

    public override void Apply(IReadOnlyList<ItemData> entries, ItemData? usual)
    {
        for (var i = buttons.Count - 1; i > 0; i--)
        {
            buttons[i].Object.Destroy();
            buttons.RemoveAt(i);
        }

        var original = buttons[0];
        original.Object.Active = entries.Count > 0;
        for (var i = 0; i < entries.Count; i++)
        {
            if (i > 0)
                buttons.Add(copy(original));
            if (i == 0 && usual is not null && entries[i].IsLike(usual))
                Put(original, _home.Parent, _home.Place, 1);
            else
                Put(buttons[i], FindLayer(), entries[i].GetPlace(), entries[i].Size.Y / _height);
        }
    }

    private static void Put(T button, Widget parent, Place place, float scale)
    {
        if (button.ParentWidget != parent)
            parent.Add(button);
        (button.Place, button.Transform.LocalScale) = (place, new Vector3(scale));
    }

    /// <summary>It covers the whole screen.</summary>
    private Widget FindLayer()
    {
        var layer = _home.Parent;
        while (layer is not (TouchLayer or BaseView))
            layer = layer.ParentWidget!;
        return layer;
    }
}
