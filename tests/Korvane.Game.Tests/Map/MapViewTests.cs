/*
 * Drives a MapView through a simulated player: pointer and wheel input goes in, and the tests read
 * the map's middle, its scale and the places that CreatingAutoPath put into _asked. The
 * constructor sets out four signs, opens the map at the origin and runs a frame. Frame passes one
 * frame on to the player and the map, and Wait runs fifty, so that a movement can end before its
 * result is read. Places are in metres on the ground, clicks in pixels.
 */
using System.Numerics;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.Map.MapViews;
using Quillon;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Map;

/// <summary>A map with two cafés, a bank and a bus that drives.</summary>
public sealed class MapViewTests : IDisposable
{
    /// <summary>
    /// The pixel at which MapMiddle is shown. A click 45 pixels away from it means a place 45 /
    /// MapScale metres from the middle of the map.
    /// </summary>
    private static readonly Vector2 Middle = new(640, 360);

    private readonly TestHost _test = new();
    private readonly TestPlayer _player;
    private readonly MapView _view = new();
    private readonly List<Vector3> _asked = [];
    private readonly IMapTarget[] _signs;

    public MapViewTests()
    {
        _player = new TestPlayer(_test.Host);
        var (cafe, bank) = (new KnobMapTargetConfig { ID = "cafe" }, new BankMapTargetConfig { ID = "bank" });
        // The tests pick these by index. The first two share a config and so form one group; the
        // bank at 2 is the goal of several tests.
        _signs = [Mark(cafe, "Café", 100, 0), Mark(cafe, "Café", -400, 0), Mark(bank, "Bank", 0, 500),
            Mark(new TruckMapTargetConfig { ID = "bus", IsStatic = false }, "Bus", 300, 300)];
        _test.Scene.Add(_view);
        // The targets are set before FillDescriptions; the test that replaces them calls it again.
        _view.Map.Signs.Targets = _signs;
        _view.FillDescriptions();
        _view.Open(Vector2.Zero);
        _view.CreatingAutoPath += (_, place) => _asked.Add(place);
        Frame();
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_double_click_asks_for_the_way_to_the_place_or_sign_below_it()
    {
        DoubleClick(Middle + new Vector2(0, 45));
        // Down on the screen is towards positive Z, so 45 pixels below the middle give a positive
        // value.
        Assert.Equal(new Vector3(0, 0, 45 / _view.MapScale), _asked[0], Near);

        Wait();
        DoubleClick(PixelsOf(_signs[2]));
        Wait();
        // On a sign the answer is its exact position and not the ground below the pointer, so no
        // tolerance is needed. The map has also moved its middle there.
        Assert.Equal(_signs[2].Position, _asked[1]);
        Assert.Equal(new Vector2(0, 500), _view.MapMiddle, NearFlat);
    }

    [Fact]
    public void A_double_click_beyond_the_city_asks_for_the_way_to_its_edge()
    {
        _view.Open(new(2_200, 400));
        Wait();
        DoubleClick(Middle + new Vector2(300, 0));
        // The click lies 300 pixels to the right of X = 2200, but the answer is held at 2300, the
        // edge of the city.
        Assert.Equal(new Vector3(2_300, 0, 400), _asked.Single(), Near);
    }

    [Fact]
    public void A_drag_moves_the_ground_with_the_pointer_and_lets_go_on_the_sign_nearest_to_the_cross()
    {
        var scale = _view.MapScale;
        Drag(Middle + new Vector2(0, 100), new(0, -200));
        // Pulling the ground 200 pixels up brings what lay below into the middle, so Z grows by
        // 200 / scale.
        Assert.Equal(new Vector2(0, 200 / scale), _view.MapMiddle, NearFlat);

        var toBank = PixelsOf(_signs[2]) - Middle;
        // Lets go with the bank 12 pixels beside the cross; the map must then settle on the bank
        // itself.
        Drag(Middle + new Vector2(0, 200), -toBank + new Vector2(12, 0));
        Wait();
        Assert.Equal(new Vector2(0, 500), _view.MapMiddle, NearFlat);
    }

    [Fact]
    public void Whoever_has_chosen_a_place_for_somebody_can_choose_another_when_asked_again()
    {
        // The view is closed from within its own event. Once it is open again, a double click must
        // be answered like the first, so nothing of the earlier one may linger.
        _view.CreatingAutoPath += (_, _) =>
        {
            _view.SetVisible(false);
            _view.Deactivate();
        };
        DoubleClick(Middle + new Vector2(0, 45));
        _view.Activate();
        _view.SetVisible(true);
        _view.Open(Vector2.Zero);
        Wait();
        DoubleClick(Middle - new Vector2(0, 45));
        Assert.Equal(new Vector3(0, 0, -45 / _view.MapScale), _asked[1], Near);
    }

    [Fact]
    public void The_wheel_zooms_around_the_cross_within_limits()
    {
        var scale = _view.MapScale;
        // The pointer rests 100 pixels off the cross. If the map zoomed around the pointer, its
        // middle would shift and the last check would fail.
        _player.Move(Middle.X + 100, Middle.Y);
        Scroll(1);
        Assert.InRange(_view.MapScale / scale, 1.1f, 1.3f);
        // Forty steps outwards reach the lower limit, which is the UnitsPerMetre of a default
        // config.
        for (var i = 0; i < 40; i++)
            Scroll(-1);
        Assert.Equal(new MapViewConfig().UnitsPerMetre, _view.MapScale, 0.0001f);
        Assert.Equal(Vector2.Zero, _view.MapMiddle);
    }

    [Theory]
    [InlineData("drag drag", Label = "on and on, from the same place")]
    [InlineData("drag click", Label = "to see what has come there")]
    [InlineData("click drag", Label = "further on")]
    public void Whoever_looks_around_in_a_hurry_asks_for_no_way(string steps)
    {
        // The steps start at the same pixel with no Wait between them, so their presses follow
        // each other as in a double click. The drag among them is what must keep the map from
        // asking.
        foreach (var step in steps.Split(' '))
            Drag(Middle + new Vector2(0, 45), step == "drag" ? new(-150, 0) : default);
        Assert.Empty(_asked);

        // After a pause a true double click is answered, and only once, so the hurry before has
        // left nothing behind.
        Wait();
        DoubleClick(Middle + new Vector2(0, 45));
        Assert.Single(_asked);
    }

    [Fact]
    public void The_list_names_each_kind_and_steps_through_its_signs()
    {
        var groups = new MarkerGroups();
        groups.Fill(_signs, player: null);
        // The groups are in order of name, although the cafés were marked first. The bus, whose
        // config is not static, gets no row, and a count is shown only where there is more than
        // one sign.
        Assert.Equal(["Bank", "Café (1/2)"], groups.All.Select(groups.Describe));

        groups.Choose(_signs[1]);
        Assert.Equal("Café (2/2)", groups.Describe(groups.All[1]));
        // Steps go round in a circle: one on from the second of two cafés is the first, and one
        // back is the second again.
        groups.Step(1);
        Assert.Same(_signs[0], groups.Chosen);
        groups.Step(-1);
        Assert.Same(_signs[1], groups.Chosen);

        // With the chosen café hidden, the next Fill drops the choice, and the one café left needs
        // no count.
        _signs[1].SaveDisplayState(false);
        groups.Fill(_signs, player: null);
        Assert.Equal((null, "Café"), (groups.Chosen, groups.Describe(groups.All[1])));
    }

    [Fact]
    public void The_map_begins_with_the_player_whose_arrow_can_be_chosen_like_any_sign()
    {
        var you = Mark(new KnobMapTargetConfig { ID = "you", IsStatic = false }, "You", 6, 0); // nearly on the bench
        _view.Map.Signs.Targets = [.. _signs, Mark(new BankMapTargetConfig { ID = "bench" }, "Bench", 0, 0)];
        _view.Map.Signs.Player = you;
        _view.FillDescriptions();
        _view.Open(new(you.Position.X, you.Position.Z));
        Frame();
        Assert.Equal(2, CountOf("You")); // its row, and once on the card
        Assert.False(IsWayOffered()); // to oneself

        _player.Click(Named("Bank").First());
        Wait();
        // The card now shows the bank, so only the row still names the player.
        Assert.Equal(1, CountOf("You"));
        Assert.True(IsWayOffered());
        _player.Click(Named("Bench").First());
        Wait();
        var arrow = PixelsOf(you) - new Vector2(5, 0); // nearer to the bench, which it covers
        _player.Move(arrow.X, arrow.Y);
        _player.Press(true);
        _player.Press(false);
        Wait();
        // Two again: the click chose the arrow and not the bench below it.
        Assert.Equal(2, CountOf("You"));

        int CountOf(string name) => Named(name).Count();
        // Looks for the button by the key of its label and asks whether it is visible, so one that
        // is merely hidden counts as not offered.
        bool IsWayOffered() => _view.Object.FindAllInChildren<Button>().Any(static button => button.Label?.Key == "_mapRoute" && button.Visible);
        IEnumerable<Label> Named(string name) => _view.Object.FindAllInChildren<Label>().Where(label => label.Text == name);
    }

    /// <summary>
    /// Allows 4 metres, because a place worked out from pixels doesn't come back exactly.
    /// </summary>
    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 4;

    private static bool NearFlat(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 4;

    /// <summary>
    /// The mark stands at height 0, so a Vector2 of the map holds its X and Z.
    /// </summary>
    private IMapTarget Mark(MapTargetConfig kind, string name, float x, float z)
    {
        var marked = new GameObject(name);
        marked.Transform.Position = new(x, 0, z);
        _test.Scene.Add(marked);
        var target = marked.Add<MarkerTarget>();
        target.Initialize("", kind, name);
        return target;
    }

    /// <summary>
    /// Holds only for the present middle and scale, so it has to be asked again after the map has
    /// moved.
    /// </summary>
    private Vector2 PixelsOf(IMapTarget sign) => _view.Map.Signs.Rect.ToWorld(_view.Map.Signs.Project(sign.Position));

    /// <summary>
    /// The player's frame comes first, so the input has arrived when the map follows.
    /// </summary>
    private void Frame()
    {
        _player.Frame();
        _view.Follow(0);
    }

    private void Wait()
    {
        for (var i = 0; i < 50; i++)
            Frame();
    }

    /// <summary>A calm one: the first click has moved the map when the second comes.</summary>
    private void DoubleClick(Vector2 pixels)
    {
        _player.Move(pixels.X, pixels.Y);
        for (var i = 0; i < 2; i++)
        {
            _player.Press(true);
            _player.Press(false);
            // The 0.6 s lie between the clicks and also after the second, so a caller can read
            // _asked at once.
            _player.Frame(0.6);
        }
    }

    /// <summary>
    /// Moves in ten equal parts, as a hand would, and with a way of zero it is a plain click on the
    /// spot.
    /// </summary>
    private void Drag(Vector2 from, Vector2 way)
    {
        _player.Move(from.X, from.Y);
        _player.Press(true);
        for (var i = 1; i <= 10; i++)
            _player.Move(from.X + way.X * i / 10, from.Y + way.Y * i / 10);
        _player.Press(false);
        Frame();
    }

    /// <summary>
    /// Positive steps zoom in and negative ones out; the frame lets the map take up the input.
    /// </summary>
    private void Scroll(float steps)
    {
        _player.Input.State.Scroll(new Vector2(0, steps));
        Frame();
    }
}
