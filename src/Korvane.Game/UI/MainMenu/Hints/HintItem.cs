using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.Hints;

/// <summary>Says below a field what is wrong with it.</summary>
public interface IHintItem
{
    void SetLocalizedStringKey(string key, object? argument = null);
    void Destroy();
}

/// <inheritdoc cref="IHintItem"/>
public abstract class HintItemBase : Label, IHintItem
{
    protected HintItemBase() => (Color, Wraps, Size) = (Palette.Bad, true, 13);

    public void SetLocalizedStringKey(string key, object? argument = null)
    {
        if (Host.Texts.Get(key) == key)
            Text = $"Localized not found ({key})";
        else
            SetKey(key, argument is null ? [] : [argument]);
        Visible = true;
    }

    void IHintItem.Destroy() => Remove();

    protected abstract void Remove();
}

/// <summary>Is made for one hint.</summary>
public sealed class HintItem : HintItemBase
{
    protected override void Remove()
    {
        Visible = false; // the next one takes its room in this very frame
        Object.Destroy();
    }
}

/// <summary>Has its place in the field's layout and only hides.</summary>
public sealed class StaticHintItem : HintItemBase
{
    public StaticHintItem() => Visible = false;

    protected override void Remove() => Visible = false;
}
