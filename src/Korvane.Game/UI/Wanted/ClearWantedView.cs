/*
 * Asks for a reason before somebody's stars are cleared: Initialize prepares the question and an
 * empty field, and the typed cause then leaves through ConfirmRequested, while closing is left to
 * whoever listens to CloseRequested.
 */
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Wanted;

/// <summary>Nobody's stars go without a reason.</summary>
public sealed class ClearWantedView : BaseView
{
    private readonly Label _description = new() { Wraps = true };
    private readonly TextInput _cause = new("_wantedCause") { Limit = PlayerTextUtils.ShortTextMaxLength };

    public ClearWantedView()
    {
        FreesCursor = true;
        // Submitting the field takes the same way as the button, so the check in Confirm holds for
        // both.
        _cause.Submitted += _ => Confirm();
        Content = new Window("_wantedClearTitle", () => CloseRequested?.Invoke())
        {
            _description, _cause, new Button("_wantedClear", Confirm, Icons.Get(MaterialIconKind.StarOff), Tone.Accent) { Shortcut = "enter" },
        }.Sized(440);
        Add(Content);
    }

    public event Action? CloseRequested;
    public event Action<string>? ConfirmRequested;

    public void Initialize(string descriptionKey, string name)
    {
        _description.SetKey(descriptionKey, name);
        _cause.SetSilently("");
        _cause.Focus();
    }

    private void Confirm()
    {
        // With an empty field nothing is raised.
        if (_cause.Text.Length > 0)
            ConfirmRequested?.Invoke(_cause.Text);
    }
}
