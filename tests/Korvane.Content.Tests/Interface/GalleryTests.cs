/*
 * Builds pages of the gallery on a test screen, lets some frames pass so that they load and open,
 * and then looks at the widgets that stand there. Three of the theories take their cases from the
 * gallery's own list of names, so a page added to that list is tested for its texts, for the
 * keyboard and for the gamepad. The other tests take one view or page and look at its layout. The
 * two tests of focus share one rule for what a player can see, and both pass at once if no canvas
 * of the page takes keys.
 */
using Korvane.Content.Interface;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.RadialMenu;
using Quillon.Desktop.Interface;
using Quillon.Interface;
using Quillon.Interface.Tests;

namespace Korvane.Content.Tests.Interface;

public class GalleryTests
{
    public static TheoryData<string> Names => [.. Gallery.Names];

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_screen_stands_and_has_room_for_its_texts_in_both_languages(string name)
    {
        using var screen = new TestScreen(GameInput.Create);
        using var fonts = new FontSet(InterFiles.Load());
        screen.Interface.Glyphs = fonts;
        var texts = screen.Host.Texts;
        GameTexts.AddTo(texts);
        var canvas = Gallery.Build(name);
        screen.Host.Scenes.Persistent.Add(canvas);
        // The same canvas goes through both languages, so the second round also shows that labels
        // already laid out follow a change of language.
        foreach (var language in new[] { GameTexts.English, GameTexts.Russian })
        {
            texts.Select(language);
            for (var i = 0; i < 4; i++)
                screen.Frame(); // until it has loaded
            // A text that comes back equal to its own key counts as missing. Inactive labels are
            // looked at too, since this needs no layout, unlike the checks of size below.
            Assert.Empty(screen.Host.Scenes.FindAll<Label>(includeInactive: true)
                .Where(label => label.Key is { } key && texts.Get(key) == key).Select(label => label.Key));
            // Only labels with a key are measured. Half a unit is allowed for rounding.
            Assert.Empty(screen.Host.Scenes.FindAll<Label>()
                .Where(label => label.Key is not null && label.Block.Size.X > label.Rect.Size.X + 0.5f).Select(label => label.Text));
            Assert.Empty(screen.Host.Scenes.FindAll<Label>().Where(label => label.Key is not null && IsCut(label)).Select(label => label.Text));
            // The right edge of the label goes to world space and then into the button's own
            // space, so that both edges are compared in the same units. Only the right side is
            // checked.
            Assert.Empty(screen.Host.Scenes.FindAll<Button>().SelectMany(button => button.Object.FindAllInChildren<Label>()
                .Where(label => label.Key is not null && button.Rect.ToLocal(label.Rect.ToWorld(label.Rect.Local.Max)).X > button.Rect.Local.Max.X + 0.5f)).Select(label => label.Text));
        }

        // The lower bound catches a page that draws next to nothing, the upper one a page that
        // draws far too much.
        Assert.InRange(screen.Interface.Canvases.Sum(canvas => canvas.DrawList.Count), 20, 5_000);
    }

    /// <summary>It ends in "…", with more than a letter left out.</summary>
    private static bool IsCut(Label label) => label.Block.Glyphs is [.., var last] && last.Char + 1 < label.Block.Text.TrimEnd().Length;

    /// <summary>
    /// Each Russian text whose key begins with "_ring" is put into the heading in turn, and a frame
    /// lays it out before its lines are read.
    /// </summary>
    [Fact]
    public void The_middle_of_the_ring_breaks_no_word()
    {
        using var fonts = new FontSet(InterFiles.Load());
        var ring = new RadialMenuView();
        using var screen = new TestScreen(GameInput.Create);
        (screen.Interface.Glyphs, var middle) = (fonts, ring.Object.FindAllInChildren<Label>().Single(static label => label.Role == TextRole.Heading));
        GameTexts.AddTo(screen.Host.Texts);
        screen.Host.Texts.Select(GameTexts.Russian);
        screen.Host.Scenes.Persistent.Add(ring);
        var broken = new List<string>();
        foreach (var (key, _) in GameTexts.In(GameTexts.Russian).Where(static text => text.Key.StartsWith("_ring", StringComparison.Ordinal)))
        {
            middle.SetKey(key);
            screen.Frame();
            var (text, lines) = (middle.Text, middle.Block.Lines.ToArray());
            // EndChar is one past the last character of a line. If "ab cd" breaks after its space,
            // the first line has EndChar 3 and text[2] is that space; a break inside a word finds
            // a letter there. The last line ends with the text and is left out.
            if (lines.SkipLast(1).Any(line => !char.IsWhiteSpace(text[line.EndChar - 1])))
                broken.Add(text);
        }

        Assert.Empty(broken);
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Keys_reach_every_control_of_the_uppermost_screen(string name)
    {
        using var player = new TestScreen(GameInput.Create);
        GameTexts.AddTo(player.Host.Texts);
        player.Host.Texts.Select(GameTexts.English);
        // The test screen brings a canvas of its own, which has to go so that only the page can
        // take the keys.
        player.Canvas.Object.Destroy();
        player.Host.Scenes.Persistent.Add(Gallery.Build(name));
        for (var i = 0; i < 8; i++)
            player.Frame(0.1); // until it has opened
        // The last canvas that takes keys counts as the uppermost; controls on those beneath it
        // need not be reached.
        if (player.Interface.Canvases.LastOrDefault(canvas => canvas.TakesKeys) is not { } screen)
            return; // the player walks on, and keys belong to the game

        var controls = screen.Object.FindAllInChildren<Control>().Where(control => control.IsInteractable && IsSeen(control)).ToHashSet();
        var reached = new HashSet<Widget>();
        // A hundred presses more than there are controls leave room for stops that are not in the
        // set: 12 controls get 112 presses.
        for (var i = 0; i < controls.Count + 100; i++)
        {
            player.Key("tab");
            // Whatever lies inside the focused widget counts as reached with it.
            if (player.Interface.Focus is { } focus)
                reached.UnionWith([focus, .. focus.Object.FindAllInChildren<Control>()]);
        }

        Assert.Empty(controls.Except(reached).Select(control => control.Object.FindInChildren<Label>()?.Key ?? control.ToString()));
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void A_gamepad_begins_at_some_control_and_its_arrows_lead_to_all_others(string name)
    {
        using var player = new TestScreen(GameInput.Create);
        player.Canvas.Object.Destroy();
        player.Host.Scenes.Persistent.Add(Gallery.Build(name));
        // The press comes before the first frame, so the page opens with a gamepad as the latest
        // thing used.
        player.Pad("leftStickPress"); // means nothing on a screen
        for (var i = 0; i < 8; i++)
            player.Frame(0.1); // until it has opened
        if (player.Interface.KeyOwner is not { } screen)
            return; // the player walks on

        // Buttons with the escape shortcut need no way by arrows, and neither do controls that
        // don't show the focus.
        var missing = screen.Object.FindAllInChildren<Control>()
            .Where(static control => control is { IsInteractable: true, ShowsFocus: true } and not Button { Shortcut: "escape" } && IsSeen(control)).ToHashSet();
        if (missing.Count == 0)
            return;

        Assert.NotNull(player.Interface.Focus);
        // A search in breadth: each widget that gets the focus is queued once, and all four arrows
        // are tried from it until nothing is missing or the queue is empty.
        var (reached, open) = (new HashSet<Widget>(), new Queue<Widget>());
        Reach(player.Interface.Focus);
        while (missing.Count > 0 && open.TryDequeue(out var from))
        {
            foreach (var way in new[] { "dpadDown", "dpadRight", "dpadUp", "dpadLeft" })
            {
                // The press before may have moved the focus, so each arrow starts again from the
                // same widget.
                player.Interface.SetFocus(from);
                // Lists around the widget scroll back to it, or the result of an arrow would hang
                // on where the last one had scrolled them.
                for (var around = from.ParentWidget; around is not null; around = around.ParentWidget)
                    (around as ScrollView)?.ScrollTo(from, atOnce: true);
                player.Pad(way);
                if (player.Interface.Focus is { } focus)
                    Reach(focus);
            }
        }

        Assert.Empty(missing.Select(control => control.Object.FindInChildren<Label>()?.Key ?? control.ToString()));

        void Reach(Widget widget)
        {
            // A widget seen before is not queued again; without this, two neighbours would lead to
            // each other for ever.
            if (!reached.Add(widget))
                return;
            open.Enqueue(widget);
            missing.ExceptWith(widget.Object.FindAllInChildren<Control>());
        }
    }

    [Theory]
    [InlineData(1280)]
    [InlineData(1152)]
    [InlineData(960)]
    public void The_map_of_the_menu_leaves_the_keys_their_room(int width)
    {
        using var screen = new TestScreen(GameInput.Create);
        screen.Interface.ScreenSize = new(width, 720);
        screen.Host.Scenes.Persistent.Add(Gallery.Build("pause"));
        for (var i = 0; i < 4; i++)
            screen.Frame();

        // The left edge of the leftmost key list is the limit for the map.
        var keys = screen.Host.Scenes.FindAll<KeyList>().Min(static list => TestScreen.Pixels(list).Item1);
        // The pattern only gives names to the parts of the tuple. A map at 40 that is 900 wide
        // ends at 940, which may not be past the keys.
        Assert.All(screen.Host.Scenes.FindAll<MapPanel>(), map => Assert.InRange(TestScreen.Pixels(map) is var (left, _, wide, _) ? left + wide : 0, 1, keys));
    }

    /// <summary>
    /// One faint ancestor, or one that lets the pointer through, hides all beneath it: a button
    /// with alpha 1 in a panel with alpha 0.05 is not seen.
    /// </summary>
    private static bool IsSeen(Widget widget)
    {
        for (var at = widget; at is not null; at = at.ParentWidget)
        {
            if (at.Alpha < 0.1f || !at.BlocksPointer)
                return false;
        }

        return true;
    }
}
