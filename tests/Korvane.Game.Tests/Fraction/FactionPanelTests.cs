/*
 * Drives the faction panel as a player would, by typing and clicking, while the test plays the
 * server. The constructor swaps the player's network provider for a roster that records the
 * searched names and holds the callback of the latest question. A test then answers or refuses and
 * lets frames pass so that the panel can react. Opening the panel already asks one question, with
 * an empty name, so the first answer in a test belongs to that one.
 */
using System.Reflection;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Tests.Views;
using Korvane.Game.UI.Fraction;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Game.Tests.Fraction;

public sealed class FactionPanelTests : IDisposable
{
    private readonly TestScreens _screens = new(new() { [typeof(FractionViewProvider)] = new() });
    private readonly Roster _roster;
    private readonly FractionService _factions;

    public FactionPanelTests()
    {
        var player = PlayerObject.Build().Get<IPlayer>();
        var provider = DispatchProxy.Create<INetworkFractionProvider, Roster>();
        _roster = (Roster)(object)provider;
        // The old provider is taken out before the roster is added, so that the service finds the
        // roster when it asks for this interface.
        player.NetworkProviders.RemoveComponent(player.NetworkProviders.Get<INetworkFractionProvider>()!);
        player.NetworkProviders.AddComponent(provider);
        _factions = new FractionService(_screens.Views, DispatchProxy.Create<ILoaderViewService, Silence>(), new Somebody(player));
        _factions.OnScopeStart();
        _factions.OpenFractionView();
        Wait(0.2);
    }

    /// <summary>
    /// Names are read from the rows in the order they hang in the view, so comparing this also
    /// checks the sorting.
    /// </summary>
    private string[] Shown => [.. _screens.Get<FractionViewProvider>().View!.Object.FindAllInChildren<FractionMemberUIElement>().Select(static row => row.Data.PlayerName!)];

    public void Dispose()
    {
        // The service goes first, while the screens it works with still exist.
        _factions.Dispose();
        _screens.Dispose();
    }

    [Fact]
    public void The_highest_ranks_stand_first_and_nobody_stands_there_twice()
    {
        // Ben comes twice with the same id, as overlapping pages might send him. Ada and Cleo
        // share rank 3 and are expected in the order they arrived.
        _roster.Answer(hasNext: true, (1, "Ada", 3), (2, "Ben", 5), (3, "Cleo", 3), (2, "Ben", 5));
        Wait(0.2);
        Assert.Equal(["Ben", "Ada", "Cleo"], Shown);
    }

    [Fact]
    public void A_search_waits_for_a_pause_and_asks_once_more_when_the_city_is_busy()
    {
        _roster.Answer(hasNext: false, (1, "Ada", 1));
        // Each pause of 0.6 seconds is shorter than the delay, so every new text starts the wait
        // again. After the last one 0.6 is still too early and 1.2 is enough.
        foreach (var text in (ReadOnlySpan<string>)["A", "Ad", "Ada"])
        {
            Type(text);
            Wait(0.6);
        }

        Assert.Equal([""], _roster.Asked);
        Wait(0.6);
        Assert.Equal(["", "Ada"], _roster.Asked);

        // A refusal is a null page. The first one leads to the same question again within 1.2
        // seconds; the second is final, and three more seconds bring no third try.
        _roster.Refuse();
        Wait(1.2);
        _roster.Refuse();
        Wait(3);
        Assert.Equal(["", "Ada", "Ada"], _roster.Asked);

        Type("   ");
        Wait(1.2);
        Assert.Equal(3, _roster.Asked.Count); // that is nobody's name
    }

    [Theory]
    [InlineData("Ben", true)]
    [InlineData("Ada", false)]
    public void Who_is_clicked_before_the_search_has_begun_stays_chosen_if_they_are_found(string clicked, bool staysChosen)
    {
        _roster.Answer(hasNext: false, (1, "Ada", 3), (2, "Ben", 2));
        Wait(0.2);
        Type("Be");
        // The click falls between the typing and the delayed question, so somebody is chosen while
        // the old list is still shown.
        _screens.Click(_screens.Get<FractionViewProvider>().View!.Object.FindAllInChildren<FractionMemberUIElement>().Single(row => row.Data.PlayerName == clicked));
        Assert.NotNull(_screens.Find("_factionRankUp"));

        Wait(1.2);
        Assert.Null(_screens.Find("_factionRankUp")); // nobody is there yet
        // The choice has to survive the emptied list and be matched against the new one: Ben is
        // found and chosen again, whereas Ada isn't in the answer and the button stays away.
        _roster.Answer(hasNext: false, (2, "Ben", 2));
        Wait(0.2);
        Assert.Equal(staysChosen, _screens.Find("_factionRankUp") is not null);
    }

    [Fact]
    public void Who_is_promoted_keeps_their_place_in_the_list()
    {
        _roster.Answer(hasNext: true, (1, "Ada", 3), (2, "Ben", 2), (3, "Cleo", 1));
        Wait(0.2);
        var view = _screens.Get<FractionViewProvider>().View!;
        view.Object.FindAllInChildren<FractionMemberUIElement>().Single(static row => row.Data.PlayerName == "Cleo").Click();
        // The button is found by the key of its label, not by the translated text. Its click
        // reaches the roster's rank change, which reports success at once.
        view.Object.FindAllInChildren<Button>().Single(static button => button.Object.FindAllInChildren<Label>().Any(static label => label.Key == "_factionRankUp")).Click();
        _roster.Answer(hasNext: false, (3, "Cleo", 4));
        Wait(0.2);

        // After the promotion the panel asks for Cleo by name to get her new data. That answer
        // must update her row and not replace the list as a search would.
        Assert.Equal(["", "Cleo"], _roster.Asked);
        // Sorting anew would put Cleo first with rank 4. She stays third, and only the rank in her
        // row changes.
        Assert.Equal(["Ada", "Ben", "Cleo"], Shown);
        Assert.Equal([3, 2, 4], view.Object.FindAllInChildren<FractionMemberUIElement>().Select(static row => row.Data.Rank));
    }

    [Fact]
    public void One_Enter_after_the_reason_dismisses_somebody()
    {
        _roster.Answer(hasNext: false, (1, "Ada", 3));
        Wait(0.2);
        var (view, reasons) = (_screens.Get<FractionViewProvider>().View!, new List<string>());
        view.PlayerRemoveConfirmed += (_, reason) => reasons.Add(reason);
        view.ShowRemovePopup(view.Object.FindInChildren<FractionMemberUIElement>()!.Data);
        // These are keystrokes into whatever has the focus, so the popup must have taken it when
        // it opened. The list of reasons would show a second entry if Enter were handled twice.
        _screens.Type("Sleeps on guard");
        _screens.Key("enter");
        Assert.Equal(["Sleeps on guard"], reasons);
    }

    /// <summary>
    /// Sets the text of the first input in the view directly, without focus or keys.
    /// </summary>
    private void Type(string text) => _screens.Get<FractionViewProvider>().View!.Object.FindInChildren<TextInput>()!.Text = text;

    /// <summary>
    /// Time passes in frames of 0.1 seconds, so 0.2 is two frames and 0.6 is six.
    /// </summary>
    private void Wait(double seconds)
    {
        for (var passed = 0.0; passed < seconds; passed += 0.1)
            _screens.Frame(0.1);
    }

    /// <summary>Answers when the test says so.</summary>
    public class Roster : DispatchProxy
    {
        private Action<FractionMembersPageData?>? _waiting; // null before the first question

        /// <summary>The searched names.</summary>
        public List<string> Asked { get; } = [];

        /// <summary>
        /// Calls the callback of the latest question. The callback isn't cleared, so a second
        /// answer without a new question goes to the same one.
        /// </summary>
        public void Answer(bool hasNext, params (uint Id, string Name, int Rank)[] members) => _waiting!(new(
            [.. members.Select(static member => new FractionMemberData(member.Id, member.Name, true, member.Rank, "", 1, false, ""))], hasNext, 1, 40, default));

        public void Refuse() => _waiting!(null);

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            // A rank change succeeds immediately: its third argument is the callback, run before
            // the call returns.
            if (method!.Name == nameof(INetworkFractionProvider.ChangeRank))
                ((Action)arguments![2]!)();
            if (method.Name != nameof(INetworkFractionProvider.RequestFractionMembers))
                return null;

            // The question is only noted here. Leaving the callback uncalled lets a test look at
            // the panel while it waits.
            Asked.Add((string)arguments![1]!);
            _waiting = (Action<FractionMembersPageData?>)arguments[2]!;
            return null;
        }
    }

    /// <summary>
    /// Stands in for a service whose calls don't matter here: they do nothing and return null.
    /// </summary>
    public class Silence : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => null;
    }

    /// <summary>
    /// The player is there from the start, so the callback runs inside the call and the event never
    /// needs to be raised.
    /// </summary>
    private sealed class Somebody(IPlayer player) : ILocalPlayerProvider
    {
        public bool ContainsPlayer => true;
        public IPlayer Player => player;
        public event Action<IPlayer>? Spawned { add { } remove { } }

        public IPlayer GetPlayerOnSpawned(Action<IPlayer>? onSpawned)
        {
            onSpawned?.Invoke(player);
            return player;
        }
    }
}
