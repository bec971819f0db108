/*
 * Checks that a player's arrangement of HUD buttons is kept, restored and shown, and that the
 * editor for it keeps its limits. ItemViewManagementStorage holds the arrangement in the host's
 * preferences, and ItemViewManagementApplier, after OnScopeStart, carries it to the views opened
 * through _screens, also when it is saved again later. The editor tests leave both out and work on
 * ItemManagementView or Item directly. One further test steers with a finger and uses no stored
 * arrangement.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Tests.Views;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ItemViewManagement;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.Tests.Hud;

public sealed class HudLayoutTests : IDisposable
{
    /// <summary>
    /// The proportion of 54 to 70 is what the resizing test reckons with.
    /// </summary>
    private static readonly Vector2 Size = new(54, 70);

    private readonly TestScreens _screens = new(new() { [typeof(SharedInputViewProvider)] = new(), [typeof(RadioInputViewProvider)] = new(),
        [typeof(VoiceInputViewProvider)] = new(), [typeof(VehicleDriverViewProvider)] = new(), [typeof(ActionInputViewProvider)] = new() });

    public void Dispose() => _screens.Dispose();

    [Fact]
    public void Buttons_stand_where_the_player_wants_them_also_after_a_restart_and_as_often_as_wished()
    {
        // Saved through one storage and read through the next: only the preferences connect the
        // two. The list names jump twice and leaves aim out, which asks for two jump buttons and
        // no aim button.
        Start("jump", "aim").Save([At("jump", 100), At("jump", 300)]);

        var storage = Start("jump", "aim");
        using var applier = new ItemViewManagementApplier(_screens.Views, storage);
        applier.OnScopeStart();
        var provider = _screens.Get<ActionInputViewProvider>();
        _screens.Open(typeof(ActionInputViewProvider));

        var view = provider.View!;
        Assert.Equal([100, 300], view.JumpButtons.Select(static button => button.Rect.AnchoredPosition.X));
        Assert.False(view.AimButtons[0].Object.Active); // taken away

        // The view is already open, so saving alone has to move the buttons and drop the second
        // one; no frame runs in between.
        storage.Save([At("jump", 50)]);
        Assert.Equal([50], view.JumpButtons.Select(static button => button.Rect.AnchoredPosition.X));
    }

    [Fact]
    public void A_copy_of_an_offer_is_read_in_the_language_that_is_chosen_later()
    {
        var storage = Start("boarding");
        using var applier = new ItemViewManagementApplier(_screens.Views, storage);
        applier.OnScopeStart();
        _screens.Open(typeof(SharedInputViewProvider));
        var view = _screens.Get<SharedInputViewProvider>().View!;
        view.ShowSeated(true);

        // The second boarding button is made only now, after ShowSeated has changed the offer. It
        // must carry the key of the present offer and not the one the view began with.
        storage.Save([At("boarding", 100), At("boarding", 300)]);
        Assert.All(view.BoardingButtons, static button => Assert.Equal("_offerAlight", button.Object.FindAllInChildren<Label>().Single(static label => label.Key is not null).Key));
    }

    [Fact]
    public void Whatever_moves_leaves_its_neighbours_where_they_were()
    {
        var storage = Start("engine", "gas", "voice");
        using var applier = new ItemViewManagementApplier(_screens.Views, storage);
        applier.OnScopeStart();
        _screens.Open(typeof(VehicleDriverViewProvider), typeof(VoiceInputViewProvider));
        var (car, voice) = (_screens.Get<VehicleDriverViewProvider>().View!, _screens.Get<VoiceInputViewProvider>().View!);
        // The megaphone has to be shown first, as it is one of the neighbours measured below.
        voice.ShowMegaphoneButton(true);
        GameActionButton[] neighbours = [car.LeftIndicator[0], car.AllIndicators[0], car.RightIndicator[0], voice.MegaphoneButton];
        // A frame settles the layout before the places are measured, and another one does so after
        // saving. ToArray fixes the first measurement; a lazy query would be read only at the
        // comparison and would always match.
        _screens.Frame();
        var before = neighbours.Select(static button => button.Rect.World).ToArray();

        storage.Save([At("engine", 100), At("gas", -100), At("voice", 200)]);
        _screens.Frame();
        Assert.Equal(before, neighbours.Select(static button => button.Rect.World));
    }

    [Fact]
    public void A_finger_steers_where_it_walked_before()
    {
        _screens.Open(typeof(VehicleDriverViewProvider));
        _screens.Input["Vehicle"].Enabled = true;
        _screens.Input.State.Touch(1, FingerPhase.Began, new(200, 200));
        _screens.Frame();
        // The finger slides 70 to the right of where it came down, which has to give nearly full
        // steering.
        _screens.Input.State.Touch(1, FingerPhase.Moved, new(270, 200));
        _screens.Frame();
        _screens.Frame();
        Assert.True(_screens.Input.Find("Vehicle/Steer").Vector.X > 0.9f);
    }

    [Fact]
    public void An_element_of_a_later_version_stands_in_its_usual_place()
    {
        Start("jump", "aim").Save([At("jump", 100)]);
        // Aim was known when the layout was saved and is missing from it, so it stays away. Horn
        // was not known then, so its absence says nothing about the player's wish and it gets its
        // default place.
        Assert.Equal(["jump", "horn"], Start("jump", "aim", "horn").Load().Select(static item => item.Id));
    }

    [Theory]
    [InlineData("{", Label = "half a text")]
    [InlineData("""{"ItemsData":[{"Id":"jump"}]}""", Label = "entries without a place")]
    [InlineData("""{"ItemsData":[]}""", Label = "nothing at all")]
    public void What_cant_be_read_changes_nothing(string kept)
    {
        // Written past the storage, straight under the key it reads, since Save could not produce
        // such texts.
        _screens.Host.Preferences.Set("ItemViewManagementData", kept);
        Assert.False(Start("jump").TryGetDataForItem("jump", out _));
    }

    [Fact]
    public void An_entry_that_cant_be_read_costs_the_others_nothing()
    {
        // A size of zero makes the radio entry unreadable. It falls back to its default at 0
        // instead of the saved 7, while jump keeps its 100.
        Start("jump", "radio").Save([At("jump", 100), At("radio", 7) with { Size = new(0, 0) }]);
        Assert.Equal([("jump", 100f), ("radio", 0f)], Start("jump", "radio").Load().Select(static item => (item.Id, item.AnchoredPosition.X)));
    }

    [Fact]
    public void What_is_out_of_sight_while_the_player_arranges_the_rest_stays_as_large_as_it_was()
    {
        var view = new ItemManagementView();
        _screens.Host.Scenes.Active.Add(view);
        // Radio belongs to the vehicle's map and is not on view at first. Its size must still come
        // back as 54 by 70, along with the saved place 9.
        view.Initialize(new() { Creators = [new(At("jump", 0), default), new(At("radio", 0), default, EViewMap.Vehicle)] }, [At("jump", 5), At("radio", 9)]);
        _screens.Frame();
        Assert.Equal([(5, Size.X, Size.Y), (9, Size.X, Size.Y)], view.GetItemsData().Select(static item => (item.AnchoredPosition.X, item.Size.X, item.Size.Y)));
    }

    [Fact]
    public void An_item_keeps_its_proportions_and_its_bounds()
    {
        // The height begins at 70 and may lie between 40 and 100. Adding 7 gives 77 and widens by
        // 7 * 54 / 70 = 5.4. Another 40 would give 117 and taking 40 away would leave 37, so both
        // are refused whole: the result is zero and the height stays 77.
        var item = new Item(new(At("jump", 0), default), At("jump", 0), bounds: new(40, 100));
        Assert.Equal(new Vector2(5.4f, 7), item.Resize(7));
        Assert.Equal(default, item.Resize(40));
        Assert.Equal(default, item.Resize(-40));
        Assert.Equal(77, item.Height);
    }

    [Fact]
    public void Two_fingers_enlarge_the_element_that_was_touched_and_nothing_else()
    {
        var view = new ItemManagementView();
        _screens.Host.Scenes.Active.Add(view);
        var config = new ItemViewManagementConfig { Creators = [new(At("jump", 0), default), new(At("aim", 0), default)] };
        view.Initialize(config, [At("jump", -100), At("aim", 100)]);
        var heard = new List<string>();
        view.ItemMoved += (_, _) => heard.Add("moved");
        view.ItemClicked += _ => heard.Add("clicked");
        view.ItemResized += (item, by) => heard.Add($"{item.Creator.Default.Id} {by.Y:0}");
        _screens.Frame();
        // The middles can be taken only after the frame above has laid the items out.
        var (jump, aim) = (Middle("jump"), Middle("aim"));

        Touch(FingerPhase.Began, 1, jump);
        Touch(FingerPhase.Began, 2, aim);
        // Both moves arrive before one frame, and their sum of 100 must count, not just the last
        // 50. The first finger chose jump, so jump is resized although the second finger lies on
        // aim.
        Touch(FingerPhase.Moved, 2, aim + new Vector2(50, 0), aim + new Vector2(100, 0)); // screens report more often than frames are drawn
        Touch(FingerPhase.Ended, 2, aim + new Vector2(100, 0));
        Touch(FingerPhase.Ended, 1, jump);

        // A single entry also proves that the pinch was taken neither for a move nor for a click
        // when the fingers left.
        Assert.Equal([$"jump {100 * config.PinchSpeed:0}"], heard);
        Assert.Equal([-100, 100], view.GetItemsData().Select(static item => item.AnchoredPosition.X));

        void Touch(FingerPhase phase, int finger, params Vector2[] places)
        {
            foreach (var place in places)
                _screens.Input.State.Touch(finger, phase, place);
            _screens.Frame();
        }

        Vector2 Middle(string id)
        {
            var item = view.Object.FindAllInChildren<Item>().Find(item => item.Creator.Default.Id == id)!;
            return item.Rect.ToWorld(item.Rect.Local.Center);
        }
    }

    [Fact]
    public void The_tools_make_room_for_what_stands_at_the_top_and_come_back()
    {
        var view = new ItemManagementView();
        _screens.Host.Scenes.Active.Add(view);
        view.Initialize(new() { Creators = [new(At("jump", 0), default)] }, []);
        var tool = view.Object.FindInChildren<ItemCreator>()!;
        Assert.InRange(Slide(), 0, 720);
        view.TogglePanel();
        // A middle above 720 means the tools have slid out past the top; between 0 and 720 they
        // are in view.
        Assert.True(Slide() > 720);
        view.TogglePanel();
        Assert.InRange(Slide(), 0, 720);

        float Slide()
        {
            // The panel slides over several frames, so its place is read only after 60 of them.
            for (var frame = 0; frame < 60; frame++)
                _screens.Frame();
            return tool.Rect.ToWorld(tool.Rect.Local.Center).Y;
        }
    }

    /// <summary>
    /// Each call builds a new storage over the same preferences, so calling it twice acts as a
    /// restart. The elements given are those the game knows, each with a default place at 0.
    /// </summary>
    private ItemViewManagementStorage Start(params string[] elements) => new(_screens.Host.Preferences,
        new(new ReadyConfigs(new ItemViewManagementConfig { Creators = [.. elements.Select(static id => new CreatorConfig(At(id, 0), default))] })));

    private static ItemData At(string id, float x) => new(id, new(0.5f), new(x, 0), Size);
}
