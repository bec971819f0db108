using Korvane.Showing;
using Korvane.Worlds;
using Quillon;
using Quillon.Interface;
using Quillon.Streaming;

namespace Korvane.Visitors;

/// <summary>
/// Clicks as soon as there is something to click, while all is drawn as for anybody: what this one waits is the least that
/// a player waits. The first time it registers, later it comes back.
/// </summary>
internal sealed class HastyVisitor(Display display, OwnWorld world) : Visitor
{
    private const double SecondsBetweenClicks = 0.1;

    public override Host Host => display.Host;

    public void EnterCity()
    {
        RunUntil(() => Hands.Find("_introductionAgree") is not null || Hands.Find("_lobbyPlay") is not null);
        if (Hands.Find("_introductionAgree") is not null)
        {
            var visit = new FirstVisit(this);
            visit.Register();
            visit.CreateCharacter();
        }
        else
        {
            Insist("_lobbyPlay", () => Client.IsActive);
        }

        Insist("_spawnHere", () => Hands.Find("_spawnHere") is null);
        RunUntil(() => Host.Scenes.Find<StreamingManager>() is { IsInitialized: true } && !Host.App.IsBusy);
    }

    public override string Say(string line) => world.Say(line);

    public override void RunUntil(Func<bool> condition) => display.RunUntil(condition);

    /// <summary>Again until it helps, since a screen that still slides in is easily missed.</summary>
    private void Insist(string key, Func<bool> hasHelped)
    {
        RunUntil(() => Hands.Find(key) is { IsInteractable: true });
        while (!hasHelped() && Hands.Find(key) is { } text)
        {
            Press(text);
            var next = Host.Time.RealTime + SecondsBetweenClicks;
            RunUntil(() => hasHelped() || Host.Time.RealTime > next);
        }
    }

    /// <summary>Within the frames that are drawn anyway.</summary>
    private void Press(Widget widget)
    {
        var middle = widget.Rect.ToWorld(widget.Rect.Local.Center);
        Hands.Input.State.MoveMouse(new(middle.X, middle.Y), default);
        foreach (var isDown in (ReadOnlySpan<bool>)[true, false])
        {
            Hands.Input.State.PressMouse(0, isDown);
            display.Frame(1 / 60.0);
        }
    }
}
