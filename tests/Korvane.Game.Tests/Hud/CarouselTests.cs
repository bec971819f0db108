/*
 * Checks how a place to spawn is picked from a ring of cards by keys, clicks and dragging. Offer
 * fills the view and lets it come to rest, a test sends input, and Settle runs frames until the
 * movement is over. Confirmed choices arrive in one list through the view's event. That list holds
 * the index of the place, which is 10 more than the position of its card, so the two cannot be
 * mixed up.
 */
using Korvane.Game.UI.Spawn;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Hud;

public sealed class CarouselTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly TestPlayer _player;
    private readonly SpawnView _view = new();
    private readonly List<int> _chosen = [];

    public CarouselTests()
    {
        _player = new TestPlayer(_test.Host);
        _test.Host.Scenes.Active.Add(_view);
        _view.SpawnSelected += place => _chosen.Add(place.Index);
    }

    private SpawnCycleCarousel Carousel => _view.Object.FindInChildren<SpawnCycleCarousel>()!;

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// From the first of four cards, three steps to the left lead over 3 and 2 to 1.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("right", 1)]
    [InlineData("left", 3, Label = "the last card is next to the first")]
    [InlineData("left left left", 1)]
    public void Keys_choose(string keys, int expected)
    {
        Offer(4);
        foreach (var key in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            _player.Key(key);
            Settle();
        }

        _player.Key("enter");
        Assert.Equal([expected + 10], _chosen);
    }

    [Fact]
    public void A_click_brings_a_card_to_the_middle_and_only_its_button_there_confirms()
    {
        Offer(3);
        // The card is kept, since the same one is clicked twice: first from the side, which only
        // moves it, then on its button once it is in the middle.
        var second = Card(1);
        _player.Click(second);
        Settle();
        Assert.Empty(_chosen);
        Assert.Equal(1, Carousel.SelectedIndex);
        _player.Click(second.Object.FindInChildren<Button>()!);
        Assert.Equal([11], _chosen);
    }

    /// <summary>
    /// With two cards the band does not turn. The positions measured at the start must hold after
    /// each choice, and only the selection changes.
    /// </summary>
    [Fact]
    public void Two_cards_keep_their_places_whichever_is_chosen()
    {
        Offer(2);
        var places = Places();
        Assert.True(places[0] < places[1]);
        foreach (var card in (int[])[1, 0, 1])
        {
            _player.Click(Card(card));
            Settle();
            Assert.Equal((card, places[0], places[1]), (Carousel.SelectedIndex, Places()[0], Places()[1]));
        }

        _player.Key("right"); // there is nothing on that side
        Settle();
        _player.Key("enter");
        Assert.Equal([11], _chosen);

        float[] Places() => [Card(0).Rect.AnchoredPosition.X, Card(1).Rect.AnchoredPosition.X];
    }

    [Fact]
    public void A_drag_moves_the_band_and_never_counts_as_a_click()
    {
        Offer(5);
        _player.Move(640, 360);
        _player.Press(true);
        // The pointer moves 220 to the left in steps of 20, as a single jump would not resemble a
        // drag.
        for (var x = 640; x >= 420; x -= 20)
            _player.Move(x, 360);
        _player.Press(false);
        Settle();
        Assert.Equal(1, Carousel.SelectedIndex);
        Assert.InRange(Card(1).Rect.AnchoredPosition.X, -0.1f, 0.1f); // it came to rest in the middle
        Assert.Empty(_chosen);
    }

    [Fact]
    public void New_places_take_the_old_ones_away_in_mid_movement()
    {
        Offer(5);
        _player.Key("right");
        // No Settle after the key: Offer itself runs one frame first, which starts the movement,
        // and then replaces the cards while it is under way. The selection begins again at 0.
        Offer(2);
        Settle();
        Assert.Equal(0, Carousel.SelectedIndex);
        // An empty offer leaves nothing selected, told by -1, and enter then confirms nothing.
        Offer(0);
        Settle();
        Assert.Equal(-1, Carousel.SelectedIndex);
        _player.Key("enter");
        Assert.Empty(_chosen);
    }

    /// <summary>
    /// The target may be shifted by whole turns to lie nearest to the current position: 1040 - 1300
    /// = -260 is closer to 0 than 1040, and 260 + 1300 = 1560 is closer to 1300 than 260. With a
    /// length of 0 the target comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData(1040, 0, 1300, -260, Label = "the fifth of five lies one step back")]
    [InlineData(260, 1300, 1300, 1560, Label = "the second lies one step on, after a whole turn")]
    [InlineData(100, 30, 0, 100, Label = "a ring without length has no shorter way")]
    public void The_shorter_way_is_taken(float target, float current, float length, float expected) =>
        Assert.Equal(expected, CarouselMath.GetNearestEquivalent(target, current, length));

    private void Offer(int count)
    {
        _player.Frame();
        _view.Initialize([.. Enumerable.Range(0, count).Select(i => new SpawnVariantData($"Place {i}", null, i + 10))]);
        Settle();
    }

    /// <summary>
    /// Finds a card by its text, not by its order among the children. Single throws unless exactly
    /// one card bears the name.
    /// </summary>
    private Widget Card(int index) => _view.Object.FindAllInChildren<SpawnCell>()
        .Single(cell => cell.Object.FindAllInChildren<Label>().Exists(label => label.Text == $"Place {index}"));

    private void Settle()
    {
        for (var i = 0; i < 60; i++)
            _player.Frame();
    }
}
