using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Tests.Views;
using Quillon.Interface;

namespace Korvane.Game.Tests.Notices;

public sealed class LoaderTests : IDisposable
{
    private readonly TestScreens _screens = new([]);
    private readonly LoaderViewService _loader;
    private int _asked, _silences;

    public LoaderTests()
    {
        _loader = new LoaderViewService(_screens.InputService, _screens.Host.Scenes, new(_screens.Configs));
        _loader.GaveUp += () => _silences++;
        var shop = new Canvas { TakesKeys = true };
        shop.Add(new Button("_shopBuy", () => _asked++) { Shortcut = "enter" });
        _screens.Host.Scenes.Active.Add(shop);
        _screens.Frame();
    }

    public void Dispose() => _screens.Dispose();

    [Fact]
    public void A_second_press_waits_for_the_answer_and_works_again_when_none_comes()
    {
        var log = "";
        Press(expected: 1);
        _loader.Show(10);
        Wait(9);
        Press(expected: 1);
        Assert.Equal(0, _silences);

        _screens.Host.Log.Written += entry => log += entry.Text;
        Wait(2);
        Press(expected: 2);
        Assert.Equal(1, _silences);
        Assert.Contains($"{LoaderViewService.NoAnswer}{Environment.NewLine}   at {typeof(LoaderTests).FullName}.{nameof(A_second_press_waits_for_the_answer_and_works_again_when_none_comes)}", log);
    }

    [Fact]
    public void Nothing_is_said_after_an_answer()
    {
        _loader.Show(10);
        Wait(1);
        _loader.Hide();
        Wait(11);
        Assert.Equal(0, _silences);
    }

    private void Press(int expected)
    {
        _screens.Key("enter");
        Assert.Equal(expected, _asked);
    }

    private void Wait(int seconds)
    {
        for (var i = 0; i < seconds * 2; i++)
            _screens.Frame(0.5);
    }
}
