using System.Numerics;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Tests.Views;
using Korvane.Game.UI.ItemViewManagement;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Tests.Hud;

public sealed class HudLayoutTests : IDisposable
{
    private static readonly Vector2 s_size = new(54, 70);

    private readonly TestScreens _screens = new(new() { [typeof(SharedInputViewProvider)] = new(), [typeof(RadioInputViewProvider)] = new(),
        [typeof(VoiceInputViewProvider)] = new(), [typeof(VehicleDriverViewProvider)] = new(), [typeof(ActionInputViewProvider)] = new() });

    public void Dispose() => _screens.Dispose();

    [Fact]
    public void Buttons_stand_where_the_player_wants_them_also_after_a_restart_and_as_often_as_wished()
    {
        Start("jump", "aim").Save([At("jump", 100), At("jump", 300)]);

        var storage = Start("jump", "aim");
        using var applier = new ItemViewManagementApplier(_screens.Views, storage);
        applier.OnScopeStart();
        var provider = _screens.Get<ActionInputViewProvider>();
        _screens.Open(typeof(ActionInputViewProvider));

        var view = provider.View!;
        Assert.Equal([100, 300], view.JumpButtons.Select(static button => button.Rect.AnchoredPosition.X));
        Assert.False(view.AimButtons[0].Object.Active); // taken away

        storage.Save([At("jump", 50)]);
        Assert.Equal([50], view.JumpButtons.Select(static button => button.Rect.AnchoredPosition.X));
    }

    [Fact]
    public void An_element_of_a_later_version_stands_in_its_usual_place()
    {
        Start("jump", "aim").Save([At("jump", 100)]);
        Assert.Equal(["jump", "horn"], Start("jump", "aim", "horn").Load().Select(static item => item.Id));
    }

    [Theory]
    [InlineData("{", Label = "half a text")]
    [InlineData("""{"ItemsData":[{"Id":"jump"}]}""", Label = "entries without a place")]
    [InlineData("""{"ItemsData":[]}""", Label = "nothing at all")]
    public void What_cant_be_read_changes_nothing(string kept)
    {
        _screens.Host.Preferences.Set("ItemViewManagementData", kept);
        Assert.False(Start("jump").TryGetDataForItem("jump", out _));
    }

    [Fact]
    public void An_item_keeps_its_proportions_and_its_bounds()
    {
        var item = new Item(new(At("jump", 0), default), At("jump", 0), bounds: new(40, 100));
        Assert.Equal(new Vector2(5.4f, 7), item.Resize(7));
        Assert.Equal(default, item.Resize(40));
        Assert.Equal(default, item.Resize(-40));
        Assert.Equal(77, item.Height);
    }

    private ItemViewManagementStorage Start(params string[] elements) => new(_screens.Host.Preferences,
        new(new ReadyConfigs(new ItemViewManagementConfig { Creators = [.. elements.Select(static id => new CreatorConfig(At(id, 0), default))] })));

    private static ItemData At(string id, float x) => new(id, new(0.5f), new(x, 0), s_size);
}
