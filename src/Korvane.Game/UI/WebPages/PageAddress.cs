/*
 * Shows an address as text over a dark shade, so that the player can copy it with enter or dismiss
 * the canvas with escape.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.WebPages;

/// <summary>Where a page can be read that no browser has opened here.</summary>
public sealed class PageAddress : Canvas
{
    private const int AboveScreens = 81; // also above the one that waits for a page

    public PageAddress(string address)
    {
        (Order, CatchesPointer, FreesCursor) = (AboveScreens, true, true);
        // Made before the column because Copy needs it later, and hidden until the address is in
        // the clipboard. It stays visible from then on, since nothing here hides it again.
        var copied = new Label("_pageCopied") { Color = Palette.Good, Visible = false };
        Add(Pieces.Shade(0.5f));
        Add(new Column(gap: 16, padding: 32)
        {
            new Label("_pageTitle", TextRole.Heading),
            new Label("_pageText") { Wraps = true, Color = Palette.Dim },
            new Label { Text = address, Role = TextRole.Strong, Color = Palette.Accent, Wraps = true },
            new Row(gap: 12)
            {
                new Button("_pageCopy", Copy, Icons.Get(MaterialIconKind.ContentCopy), Tone.Accent) { Shortcut = "enter" },
                new Button("_pageClose", Object.Destroy) { Shortcut = "escape" },
                copied,
            },
        }.Painted(Surfaces.Glass).At(Place.Center()).Sized(460));

        void Copy() => (Interface.Clipboard.Text, copied.Visible) = (address, true);
    }
}
