namespace Quillon.Interface.Keys;

/// <summary>
/// Whoever is in the middle of a line ends it before a screen that comes up gets the keys, and whoever was typing goes on where they
/// were once it has gone.
/// </summary>
internal sealed class Interruptions(InterfaceSystem system)
{
    private bool _isLineOver; // in this frame

    /// <summary>The screen of the field wants typing there, now or after the line that is being written on another one.</summary>
    public void Offer(TextInput field)
    {
        var screen = ScreenOf(field);
        screen?.LastField = field;
        if (screen is null || !IsWriting || ScreenOf(system.Focus) == screen)
            system.SetFocus(field);
    }

    /// <summary>By Enter or Escape, so nobody goes on there, unless that was about a question which lies over it.</summary>
    public void End(TextInput field)
    {
        _isLineOver = true;
        if (system.KeyOwner is { } owner && Neighbours.IsPartOf(owner, field))
            owner.LastField = null;
    }

    /// <param name="owner">Has the keys from now on.</param>
    public void Follow(Canvas? owner)
    {
        if (system.Focus is ITypingTarget && IsFading(system.Focus))
            system.SetFocus(null);
        if (owner is not null && (_isLineOver || owner != system.KeyOwner))
        {
            if (owner is { IsUnasked: true, KeepsCamera: false } && !IsWriting && !Neighbours.IsPartOf(owner, system.Focus))
                system.SetFocus(null); // so that Enter answers it; whoever can still look round also writes on
            if (system.Focus is null && owner.LastField is { IsOn: true } field)
                field.GoOn();
        }

        _isLineOver = false;
        if (owner is not null && (system.Focus is null || Neighbours.IsPartOf(owner, system.Focus)))
            owner.LastField = system.Focus as TextInput;
    }

    private bool IsWriting => system.Focus is TextInput { Text.Length: > 0 };

    private static Canvas? ScreenOf(Widget? widget)
    {
        while (widget is not (null or Canvas { TakesKeys: true }))
            widget = widget.ParentWidget;
        return widget as Canvas;
    }

    /// <summary>It is still seen, but neither pointer nor keys mean it any more.</summary>
    private static bool IsFading(Widget? widget)
    {
        while (widget is { BlocksPointer: true })
            widget = widget.ParentWidget;
        return widget is not null;
    }
}
