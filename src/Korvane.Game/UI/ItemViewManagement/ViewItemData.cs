using Korvane.Game.Infrastructure.Extensions;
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
    public abstract void Apply(IReadOnlyList<ItemData> entries);
}

/// <param name="buttons">The screen's own list. Its first member is the one that the screen is built with.</param>
public sealed class ViewItemData<T>(string id, List<T> buttons, Func<T, T> copy) : ViewItemData(id) where T : Widget
{
    private readonly Vector2 _size = new(buttons[0].Width, buttons[0].Height);

    public override Widget Widget => buttons[0];

    public override void Apply(IReadOnlyList<ItemData> entries)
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
            Put(buttons[i], original, entries[i]);
        }
    }

    /// <summary>Out of the row that it was built in, onto the whole screen.</summary>
    private void Put(T button, T original, ItemData entry)
    {
        var layer = original.ParentWidget!;
        while (layer is not (TouchLayer or BaseView))
            layer = layer.ParentWidget!;
        if (button.ParentWidget != layer)
            layer.Add(button);
        button.Place = entry.GetPlace();
        button.Transform.LocalScale = new Vector3(entry.Size.AsEngineVector2().Y / _size.Y);
    }
}
