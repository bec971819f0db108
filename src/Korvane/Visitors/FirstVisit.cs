/*
 * Plays a newcomer's path through the interface, each method starting on the screen where the one
 * before it ended. Play runs it from the terms to the log-out, with the first day in between,
 * travelled by Shortcuts. The parts are public and can be played alone, and GoToPond and Dive are
 * a side trip that Play leaves out; Dive needs the offer that GoToPond waits for.
 */
using Korvane.Game.UI.MainMenu.View.Lobby;

namespace Korvane.Visitors;

/// <summary>A newcomer's first visit, from the terms to the log-out. A test plays them, and <c>--watch</c> shows them.</summary>
public sealed class FirstVisit(Visitor visitor)
{
    public void Play()
    {
        Register();
        CreateCharacter();
        EnterCity();
        new FirstHour(visitor, new Shortcuts(visitor)).Play();
        LogOut();
    }

    public void Register()
    {
        visitor.Click("_introductionAgree");
        visitor.Click("_welcomePlay");
        visitor.See("_registerTitle");
        visitor.Fill("ada_finch", "ada@korvane.test");
        visitor.See("_registerPasswordTitle");
        visitor.Fill("nine bowls", "nine bowls");
    }

    public void CreateCharacter()
    {
        visitor.See("_lobbyNameTitle");
        visitor.Fill("Ada", "Finch");
        visitor.Click("_creationWoman");
        visitor.Click("_creationDone");
    }

    public void EnterCity()
    {
        visitor.Click("_spawnHere");
        visitor.See("_alertWelcome");
        visitor.Read();
        // The key stays down until it is let go, so a second of walking needs both calls. The
        // welcome is expected to leave afterwards.
        visitor.Hands.Input.State.Key("w", true, default);
        visitor.Run(1);
        visitor.Hands.Input.State.Key("w", false, default);
        visitor.RunUntil(() => visitor.Hands.Find("_alertWelcome") is null);
    }

    /// <summary>The world spares us the walk.</summary>
    public void GoToPond()
    {
        visitor.Say("booth pond");
        visitor.RunUntil(() => visitor.Hands.Find("_fairOfferPond") is { IsInteractable: true });
        visitor.Read();
    }

    /// <summary>The pond leads far away, where the city has yet to be built.</summary>
    public void Dive()
    {
        visitor.Hands.Key("e");
        visitor.See("_alertLighthouse");
        visitor.Read();
        visitor.Run(2);
    }

    public void LogOut()
    {
        visitor.Hands.Key("escape");
        visitor.Click("_pauseReturn");
        visitor.See("_lobbyPlayTitle");
        visitor.Read();
        // The log-out lies in a drop-down that must be opened first. It is found by its type, so
        // the lobby has to be on screen by now.
        visitor.Hands.Click(visitor.Host.Scenes.Find<DropDownCustom>()!);
        visitor.Click("_lobbyLogout");
        visitor.See("_welcomePlay");
        visitor.Read();
    }
}
