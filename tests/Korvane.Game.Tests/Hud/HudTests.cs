/*
 * Checks small parts of the HUD one by one: distance texts, damage marks, the speedometer, key
 * names on buttons and tasks, and the offers near a player. Most tests put a view into the host's
 * scene, call it as the game would, let time pass with Run or Frames, and then read labels or
 * rectangles. _test owns the host and _player sends input to it through the actions made by
 * GameInput.Create. The last test runs several views together and counts what they allocate.
 */
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.Effects;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Quests;
using Korvane.Game.UI.Tools;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Localization;
using Quillon.Testing;

namespace Korvane.Game.Tests.Hud;

public sealed class HudTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly TestPlayer _player;

    public HudTests() => _player = new TestPlayer(_test.Host, GameInput.Create);

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Metres and the decimals of kilometres are cut off, not rounded: 999.9 stays 999 m and 1234.5
    /// becomes 1.23 km. Trailing zeros are dropped, and the decimal sign follows the language.
    /// </summary>
    [Theory]
    [InlineData(0.4f, "en", "0 m")]
    [InlineData(999.9f, "en", "999 m", Label = "never more than is left")]
    [InlineData(1000, "en", "1 km")]
    [InlineData(1234.5f, "en", "1.23 km")]
    [InlineData(1500, "ru", "1,5 км")]
    public void The_way_that_is_left(float metres, string language, string expected)
    {
        var texts = _test.Host.Texts;
        var (english, russian) = (new Locale("en", "English"), new Locale("ru", "Русский"));
        texts.Add(english, new TextTable("t", new Dictionary<string, string> { ["_unitMetres"] = "m", ["_unitKilometres"] = "km" }));
        texts.Add(russian, new TextTable("t", new Dictionary<string, string> { ["_unitMetres"] = "м", ["_unitKilometres"] = "км" }));
        texts.Select(english);
        // The formatter is made while English is selected, so the Russian row passes only if it
        // follows a later change of language, for the units and for the comma.
        using var formatter = new DistanceFormatter(texts, new DestinationPointerPresenterConfig());
        texts.Select(language == "en" ? english : russian);
        Span<char> text = stackalloc char[32];
        // Format writes into the caller's buffer and returns the length, so only that much of the
        // 32 characters is compared.
        Assert.Equal(expected, text[..formatter.Format(metres, text)].ToString());
    }

    /// <summary>
    /// Unlike the way that is left, metres are rounded here: 999.6 becomes 1000 m and is not turned
    /// into kilometres. The decimal appears from 1100 on, so 1098 reads 1 km, and 9999 reads 10 km
    /// without one.
    /// </summary>
    [Theory]
    [InlineData(999.4f, "999 m")]
    [InlineData(999.6f, "1000 m")]
    [InlineData(1098, "1 km")]
    [InlineData(1100, "1.1 km")]
    [InlineData(9998, "10.0 km")]
    [InlineData(9999, "10 km")]
    public void Distances_on_the_map(float metres, string expected)
    {
        using var culture = new InvariantNumbers();
        // The points lie 500 apart in height, which must not count: with it, 999.4 would come to
        // about 1117.
        Assert.Equal(expected, DistanceCalculationTool.GetDistanceFromTo(new Vector3(0, 500, 0), new Vector3(metres, 0, 0)));
    }

    /// <summary>
    /// The vector is the way the blow travels, so one going forward came from behind and is marked
    /// at -180. Turning by 90 moves the mark by 90, to -90. In the last row the height of 5 has no
    /// influence.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0, -180, Label = "from behind")]
    [InlineData(0, 0, 1, 90, -90, Label = "the mark stays with the blow when the player turns")]
    [InlineData(0, 5, -1, 0, 0, Label = "from ahead, whatever the slope")]
    public void A_mark_shows_where_a_blow_came_from(float x, float y, float z, float yaw, float expected)
    {
        var mark = new DamageIndicator();
        _test.Scene.Add(new Canvas { mark });
        mark.Show(new Vector3(x, y, z), yaw, 0.5f);
        // Brings the expected angle into 0 to 359, so that -90 is compared as 270 and -180 as 180.
        Assert.Equal(MathF.Round(expected + 360) % 360, MathF.Round(mark.Rect.LocalEuler.Z) % 360);

        var isOver = false;
        mark.Finished += _ => isOver = true;
        // After half a second the mark is still almost opaque; by 1.1 seconds in all it must have
        // faded and reported its end.
        _test.Run(0.5);
        Assert.InRange(mark.Alpha, 0.95f, 1);
        _test.Run(0.6);
        Assert.True(isOver);
    }

    [Fact]
    public void The_speed_climbs_softly_and_the_band_shows_it_at_once()
    {
        var view = new VehicleView();
        _test.Scene.Add(view);
        view.SetMaxSpeed(200);
        _test.Frames(1, 0.05);
        view.ChangeSpeed(100);
        var dial = view.Object.FindInChildren<Speedometer>()!;
        // The figure has come a quarter of the way to 100, while the band already stands at its
        // goal: 100 / 200 of a full band of 0.9 is 0.45. A speed of 400 lies beyond the maximum
        // and still fills no more than 0.9.
        Assert.Equal((25, 0.45f), (dial.Speed, dial.Fill));
        view.ChangeSpeed(400);
        Assert.Equal(0.9f, dial.Fill);

        view.SetVisible(false); // the next drive begins at 0
        view.SetVisible(true);
        view.ChangeSpeed(0);
        Assert.Equal(0, dial.Speed);
    }

    [Fact]
    public void Buttons_name_the_key_of_the_device_in_use_and_serve_fingers_themselves()
    {
        var view = new ActionInputView();
        _test.Scene.Add(view);
        view.DisplayInteraction(true);
        _test.Run(0.5);
        var pressed = 0;
        // The action is counted only while its map is enabled. The count shows that the touch on
        // the button reaches the same action as the key.
        _player.Input["Player"].Enabled = true;
        _player.Input["Player"]["Interaction"].Performed += _ => pressed++;
        var button = view.InteractionButtons[0];
        // Looks the label up anew on each call, so it shows the name for the device in use at that
        // moment.
        string Key() => button.Object.FindInChildren<KeyName>()!.Object.FindInChildren<Label>()!.Text;

        Assert.Equal("E", Key());
        _player.Input.State.Device = InputDevice.Gamepad;
        Assert.Equal("X", Key());

        var middle = button.Rect.ToWorld(button.Rect.Local.Center);
        _player.Input.State.Touch(1, FingerPhase.Began, middle);
        _player.Frame();
        _player.Input.State.Touch(1, FingerPhase.Ended, middle);
        _player.Frame();
        _player.Frame();
        // One touch gives one press, and since a finger has no key, the name is now empty.
        Assert.Equal((1, ""), (pressed, Key()));
    }

    /// <summary>A gamepad has no button for the bag, and gets there through the ring.</summary>
    [Fact]
    public void A_task_names_a_way_that_the_device_in_use_has()
    {
        var task = new QuestHudElement(new QuestHudRow("pie", "", "Shared/Inventory", 0, null, default));
        _test.Scene.Add(new Canvas { task });
        string Key() => task.Object.FindInChildren<KeyName>()!.Object.FindInChildren<Label>()!.Text;

        _player.Frame();
        Assert.Equal("I", Key());
        _player.Input.State.Device = InputDevice.Gamepad;
        _player.Frame();
        Assert.Equal("LB", Key());
    }

    [Theory]
    [InlineData(typeof(VehicleTriggerMarker), "_vehicle1", "_vehicle1", Label = "by its name, since another may stand beside it")]
    [InlineData(typeof(PlayerTriggerMarker), null, "_offerPerson")]
    public void Whoever_gets_out_is_offered_again_what_stands_near(Type near, string? own, string offer)
    {
        var view = new SharedInputView();
        _test.Scene.Add(view);
        // No translation is added here, so a label is expected to show the key itself. Hidden
        // labels are searched as well.
        bool Offers(string key) => view.SpecialInteractionButtons[0].Object.FindAllInChildren<Label>(includeInactive: true).Exists(label => label.Text == key);

        // The offer is set before the player sits down. Being seated covers it with the controls,
        // and getting out must bring it back without another call.
        view.ChangeSpecialInteractionIcon(near, own);
        view.ShowSeated(true);
        Assert.True(Offers("_offerControls"));
        view.ShowSeated(false);
        Assert.True(Offers(offer));
    }

    [Fact]
    public void A_drive_with_the_whole_HUD_leaves_nothing_for_the_collector()
    {
        var (drive, walk, indicators) = (new VehicleView(), new ActionInputView(), new PlayerIndicatorView());
        foreach (var view in new Canvas[] { drive, walk, indicators, new EffectView(), new SharedInputView(), new FPSView() })
            _test.Scene.Add(view);
        // Lets the views settle first, so that what they allocate when they appear isn't counted.
        _test.Run(1);
        drive.ChangeIndicatorsState(EIndicatorsState.All);
        var speed = 0;
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                // The speed changes on each pass, 1, 2, 3 and so on, so texts and bands really
                // have to be redrawn; an unchanged value could hide an allocation.
                drive.ChangeSpeed(speed = (speed + 1) % 200);
                drive.ChangeFuel(speed);
                indicators.SetHealth(speed / 200f);
                indicators.SetWeaponAmmo(0.5f, (uint)speed, 45);
                _test.Frames();
            }
        }));
    }

    /// <summary>The machine's own language doesn't count.</summary>
    private sealed class InvariantNumbers : IDisposable
    {
        /// <summary>
        /// Field initializers run before the constructor's body, so this keeps the culture that was
        /// set before the change.
        /// </summary>
        private readonly System.Globalization.CultureInfo _before = System.Globalization.CultureInfo.CurrentCulture;

        public InvariantNumbers() => System.Globalization.CultureInfo.CurrentCulture = System.Globalization.CultureInfo.InvariantCulture;

        public void Dispose() => System.Globalization.CultureInfo.CurrentCulture = _before;
    }
}
