/*
 * Lays out the heads-up display and the windows of the gallery at several screen sizes and
 * compares rectangles in world space to find what overlaps or sticks out. Each test replaces the
 * test screen's own canvas or adds to it, then runs about a second of frames, since places are
 * only final when everything has slid in. The tests of the display itself first break it into
 * named pieces by walking down through layers as wide as the screen. Those of the windows look up
 * widgets by type instead.
 */
using System.Numerics;
using Korvane.Content.Interface;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.DonationShop.Case;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.Notification;
using Quillon;
using Quillon.Desktop.Interface;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Interface.Tests;
using Quillon.Rendering;

namespace Korvane.Content.Tests.Interface;

/// <summary>Everything that can stand on the heads-up display, all of it at once.</summary>
public sealed class HudPlanTests
{
    /// <summary>
    /// Each value stands for a screen size, which SizeOf gives. Old also makes the test of the
    /// display take away the passing notices first.
    /// </summary>
    public enum Shape { Small, Large, Old }

    /// <summary>
    /// Every combination is a case: 2 pages, 3 shapes, 2 languages and 2 devices make 24.
    /// </summary>
    public static MatrixTheoryData<string, Shape, bool, InputDevice> Huds =>
        new(["plan-walk", "plan-drive"], Enum.GetValues<Shape>(), [false, true], [InputDevice.Keyboard, InputDevice.Touch]);

    [Theory, MemberData(nameof(Huds))]
    public void Nothing_on_the_hud_lies_on_anything_else(string page, Shape shape, bool isRussian, InputDevice device)
    {
        using var player = new TestScreen(GameInput.Create);
        using var fonts = new FontSet(InterFiles.Load());
        (player.Interface.Glyphs, player.Interface.ScreenSize) = (fonts, SizeOf(shape));
        GameTexts.AddTo(player.Host.Texts);
        player.Host.Texts.Select(isRussian ? GameTexts.Russian : GameTexts.English);
        player.Canvas.Object.Destroy();
        var hud = Gallery.Build(page);
        player.Host.Scenes.Persistent.Add(hud);
        // Set before the first frame, so that the display is laid out for this device from the
        // start.
        player.Input.State.Device = device;
        if (shape == Shape.Old)
            RemovePassing(hud);
        if (device == InputDevice.Touch)
            hud.Object.FindInChildren<KeyHintsView>()!.Object.Destroy(); // there are no keys to teach
        for (var i = 0; i < 12; i++)
            player.Frame(0.1); // until all has slid to its place

        var pieces = PiecesOf(hud, player.Interface.ScreenSize).ToArray();
        var screen = new Area(Vector2.Zero, player.Interface.ScreenSize);
        // Without a lower bound, a display that came up empty would pass the checks below.
        Assert.InRange(pieces.Length, 12, 50);
        Assert.Empty(pieces.Where(piece => !screen.Contains(piece.Area)).Select(piece => piece.Name));
        // Each piece is compared only with those after it, so a pair is named once and no piece is
        // compared with itself. All the faults are gathered into one message.
        var faults = string.Join("\n", pieces.SelectMany((piece, i) => pieces.Skip(i + 1).Where(other => other.Area.Overlaps(piece.Area))
            .Select(other => $"{piece.Name} lies on {other.Name}")));
        Assert.True(faults.Length == 0, faults);
    }

    [Theory]
    [InlineData("shop")]
    [InlineData("shop-back")]
    [InlineData("staff")]
    [InlineData("kv")]
    [InlineData("kv-cases")]
    [InlineData("kv-services")]
    [InlineData("kv-packs")]
    [InlineData("kv-premium")]
    public void A_window_with_its_name_and_its_cross_fits_on_an_old_screen(string page)
    {
        using var player = new TestScreen(GameInput.Create);
        using var fonts = new FontSet(InterFiles.Load());
        (player.Interface.Glyphs, player.Interface.ScreenSize) = (fonts, SizeOf(Shape.Old));
        GameTexts.AddTo(player.Host.Texts);
        player.Canvas.Object.Destroy();
        var screen = Gallery.Build(page);
        player.Host.Scenes.Persistent.Add(screen);
        for (var i = 0; i < 12; i++)
            player.Frame(0.1);

        var window = screen.Object.FindInChildren<Window>()!;
        var area = new Area(Vector2.Zero, player.Interface.ScreenSize);
        Assert.True(area.Contains(window.Rect.World));
        // Buttons inside a scroll view may lie outside the window, as they can be scrolled into
        // it. Those that are off don't count.
        Assert.DoesNotContain(window.Object.FindAllInChildren<Button>(),
            button => button.IsOn && !window.Rect.World.Contains(button.Rect.World) && button.Object.FindInParent<ScrollView>() is null);
        // Only the right edge matters here; prizes may go on below the window.
        Assert.DoesNotContain(window.Object.FindAllInChildren<CaseItemElement>(), prize => prize.Rect.World.Max.X > window.Rect.World.Max.X);
        // The title needs at least the width that its whole text asks for.
        Assert.True(window.Title.Rect.Size.X >= window.Title.PreferredSize.X, "Its name is cut");
    }

    /// <summary>
    /// 6 pages in 3 shapes make 18 cases.
    /// </summary>
    public static MatrixTheoryData<string, Shape> Windows => new(["clothes", "haircuts", "faces", "shop", "dealer", "pause"], Enum.GetValues<Shape>());

    [Theory, MemberData(nameof(Windows))]
    public void A_notice_covers_nothing_that_can_be_bought_or_is_read(string page, Shape shape)
    {
        using var player = new TestScreen(GameInput.Create);
        using var fonts = new FontSet(InterFiles.Load());
        (player.Interface.Glyphs, player.Interface.ScreenSize) = (fonts, SizeOf(shape));
        GameTexts.AddTo(player.Host.Texts);
        player.Canvas.Object.Destroy();
        var (notices, shop) = (new NotificationView(), Gallery.Build(page));
        player.Host.Scenes.Persistent.Add(notices);
        player.Frame(0.1);
        notices.ShowNotification(default, 60, "Safe zone: nobody can hurt you here", null); // is there before the shop opens
        player.Host.Scenes.Persistent.Add(shop);
        for (var i = 0; i < 12; i++)
            player.Frame(0.1);

        var notice = notices.Object.FindInChildren<NotificationUI>()!.Rect.World;
        Assert.True(new Area(Vector2.Zero, player.Interface.ScreenSize).Contains(notice));
        // The "or" belongs to the type pattern, so the overlap is asked of all three kinds.
        // Joining the pieces and comparing with an empty text makes a failure name them.
        Assert.Equal("", string.Join(", ", shop.Object.FindAllInChildren<Widget>().Where(piece => piece is Button or PriceTag or KeyList && piece.Rect.World.Overlaps(notice))));
    }

    [Theory]
    [InlineData("plan-walk")]
    [InlineData("plan-drive")]
    public void The_sign_of_a_goal_lies_on_nothing_else(string page)
    {
        using var player = new TestScreen(GameInput.Create);
        player.Host.Add(new RenderWorld(player.Host) { ScreenSize = player.Interface.ScreenSize });
        var (hud, eye, sign) = (Gallery.Build(page), new GameObject(), new DestinationPointer(new(default), 50));
        // At 90° the view reaches as far to the side as it is deep, since the tangent of 45° is 1.
        // The offsets below count on this.
        eye.Add(new Camera { FieldOfView = 90 });
        player.Host.Scenes.Persistent.Add(hud);
        player.Host.Scenes.Persistent.Add(eye);
        player.Canvas.Add(sign);
        for (var i = 0; i < 12; i++)
            player.Frame(0.1);

        var middle = player.Interface.ScreenSize / 2;
        var pieces = PiecesOf(hud, player.Interface.ScreenSize).ToArray();
        // The query is lazy: the sign is moved and the frames are run while Assert.Empty goes
        // through it. The pieces were measured before that.
        var covered = pieces.SelectMany(piece =>
        {
            // Aims the sign at the centre of the piece, one unit deep. On a screen of 1280 by 720,
            // a centre at (1180, 100) gives (540 / 360, -260 / 360), about (1.5, -0.72).
            sign.Offset = new Vector3((piece.Area.Center - middle) / middle.Y, 1);
            // The sign takes its new place only in a frame, so its position must be read after
            // this.
            player.Frame();
            var place = new Vector2(sign.Transform.Position.X, sign.Transform.Position.Y);
            // Shrunk by one unit on each side, so that merely touching a piece is no fault.
            var room = new Area(place + sign.Room.Min, place + sign.Room.Max).Grow(-1);
            // The first name is the piece that is covered, the one in brackets the piece that was
            // aimed at.
            return pieces.Where(other => other.Area.Overlaps(room)).Select(other => $"{other.Name} ({piece.Name})");
        });
        Assert.Empty(covered);
    }

    private static Vector2 SizeOf(Shape shape) => shape switch { Shape.Small => new Vector2(1280, 720), Shape.Large => new(1920, 1080), _ => new(1024, 768) };

    /// <summary>Where there is little room, what comes and goes may lie on the chat for a moment.</summary>
    private static void RemovePassing(Canvas hud)
    {
        // A page need not have all three; one that isn't found is passed over.
        foreach (var passing in (Component?[])[hud.Object.FindInChildren<NotificationView>(), hud.Object.FindInChildren<AlertView>(),
            hud.Object.FindInChildren<NoticeCeiling>()])
            passing?.Object.Destroy();
    }

    /// <summary>Layers as wide as the screen are no pieces, but what stands on them is.</summary>
    private static IEnumerable<(string Name, Area Area)> PiecesOf(Widget layer, Vector2 screen)
    {
        // What is off or nearly transparent is skipped together with everything on it, and so are
        // images and touch sticks.
        foreach (var child in layer.Where(child => child is { IsOn: true, Alpha: > 0.01f } and not (Image or TouchStick)))
        {
            var area = child.Rect.World;
            if (area.Width == 0)
                continue;
            // On a screen 1280 wide, a child of 400 is a piece and is not looked into, while one
            // of 1279.5 is a layer and its children are taken instead.
            if (area.Width < screen.X - 1)
                yield return ($"{child.Object}", area);
            else
            {
                foreach (var piece in PiecesOf(child, screen))
                    yield return piece;
            }
        }
    }
}
