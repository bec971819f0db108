/*
 * Plays the quests of the first day through the interface, as a player would: it waits for a text
 * key to show, then clicks or presses. Play fixes the order, and most steps end by waiting for the
 * quest that the next one begins with, so they cannot be swapped. The visitor is the hands and
 * eyes, and travel decides how places are reached. When travel is not thorough, the long shift is
 * cut short too.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.Quests;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Minigames.DropboxMinigame;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.WrittenExam.UI;
using Korvane.Game.UI.Inventory;
using Korvane.Game.UI.Map.PathService;

namespace Korvane.Visitors;

/// <summary>The whole first day, step by step with what the game has.</summary>
public sealed class FirstHour(Visitor visitor, Travel travel)
{
    /// <summary>
    /// Ids of items as the bag and the boot list them; the pie is also the "_item2" that is bought
    /// in the shop.
    /// </summary>
    private const uint Pie = 2, Letter = 320;
    private const int Loads = 10;

    /// <summary>A step is over, and what is said at its end has been heard.</summary>
    public event Action<string>? Lived;

    public void Play()
    {
        Live("vera", MeetVera);
        Live("outfit", Dress);
        Live("pie", EatPie);
        Live("kettle", FindCar);
        Live("theory", PassExam);
        Live("fuel", Refuel);
        Live("shift", CarryLoads);
        Live("wages", PayIn);
        Live("soup", Sup);
        Live("lighthouse", SeeSunset);
    }

    /// <summary>
    /// Lived is raised only after the step has returned, so a step that throws is not reported as
    /// lived.
    /// </summary>
    private void Live(string step, Action play)
    {
        play();
        Lived?.Invoke(step);
    }

    private void MeetVera()
    {
        visitor.See("_quest_vera");
        travel.Meet(1);
        Offered("_offerTalk", "e");
        visitor.Click("_questVeraGull");
        visitor.Click("_questVeraThanks");
        visitor.See("_quest_outfit");
    }

    private void Dress()
    {
        travel.Enter("cafe_1");
        visitor.RunUntil(() => visitor.Host.Scenes.Find<Interior>() is not null);
        visitor.Read();
        // The place is given in the room's own space and carried into the world by its matrix, so
        // it holds wherever the room stands. That is why the Interior must be found first.
        visitor.RunTo(Vector3.Transform(new(-0.1f, 0, -2.8f), visitor.Host.Scenes.Find<Interior>()!.Transform.WorldMatrix));
        Offered("_questBoxOpen", "e");
        foreach (var thing in QuestContent.LostProperty) // each is held up once
            visitor.Click($"_item{thing.ItemId}");
        visitor.Click("_bagWear");
        visitor.Click("_questOutfitUncle");
        visitor.Click("_questOutfitAlone");
        visitor.Click("_questOutfitHungry");
        visitor.Click("_questOnMyWay");
        visitor.See("_quest_pie");
    }

    private void EatPie()
    {
        travel.OpenShop("shop_1");
        // Two pies go through the till, with a second's pause after each, and one of them is eaten
        // below.
        for (var i = 0; i < 2; i++)
        {
            visitor.Click("_item2");
            visitor.Click("_shopCash");
            visitor.Run(1);
        }

        Close("_shopCash");
        visitor.Hands.Key("i");
        visitor.ClickCell(Pie);
        visitor.Click("_itemEat");
        visitor.Hands.Key("i"); // the next step waits below the bag
        visitor.See("_quest_kettle");
        travel.GoOut(); // where the gull waits
    }

    private void FindCar()
    {
        visitor.OpenGarage();
        visitor.Click("_carFind");
        // The way to the car comes some time after the click. Its target is read while it is
        // there, before the garage is closed.
        visitor.RunUntil(() => visitor.Get<MapPathService>().GetPath<NavigationPath>() is not null);
        var place = visitor.Get<MapPathService>().GetPath<NavigationPath>()!.TargetPosition;
        Close("_carFind");

        travel.GoTo(place);
        visitor.RunUntil(() => Boot() is not null);
        visitor.Read();
        visitor.RunUntil(() => Boot() is not null); // it moves with a car that still settles
        visitor.WalkTo(Boot()!.Position, runs: false);
        Offered("_questBoot", "e");
        visitor.Click("_ringBootOpen");
        visitor.ClickCell(Letter);
        visitor.Click("_storeTake");
        visitor.Click("_questLetterFold");
        visitor.See("_quest_theory");

        // Looked up anew at each call, because the marker is missing until the car is near and its
        // place may change.
        StartQuestCarTriggerMarker? Boot() => visitor.Host.Scenes.Find<StartQuestCarTriggerMarker>();
    }

    /// <summary>A wrong answer is marked, and one chooses again.</summary>
    private void PassExam()
    {
        travel.Meet(5);
        Offered("_offerTalk", "e");
        visitor.Click("_examAskDrive");
        visitor.Read();
        visitor.Hands.Key("enter");
        visitor.Read();
        // The keys go round 1, 2, 3, 1 without knowing the answers. Three tries in a row cover all
        // three keys from any start: i = 4, 5, 6 presses 2, 3, 1. The loop ends when the exam
        // closes or the thanks appear.
        for (var i = 0; visitor.Host.Scenes.Find<WrittenExamView>() is not null && visitor.Hands.Find("_questTheoryThanks") is null; i++)
        {
            visitor.Hands.Key($"{i % 3 + 1}");
            visitor.Hands.Key("enter");
            visitor.Read();
        }

        visitor.Click("_questTheoryThanks");
        visitor.Click("_questOnMyWay");
        visitor.See("_quest_fuel");
    }

    private void Refuel()
    {
        travel.DriveTo("gas_station_1");
        Offered("_offerRefuel", "e");
        visitor.Click("_pumpFull");
        visitor.Click("_popUpCash");
        visitor.See("_quest_shift");
    }

    private void CarryLoads()
    {
        travel.Meet(2);
        Offered("_offerTalk", "e");
        visitor.Click("_jobBegin");
        visitor.RunUntil(() => Ring() is not null);
        // On the short way, the visitor is brought near the first ring, carries one load and has
        // the quest declared done; the thorough way carries all ten on foot.
        if (!travel.IsThorough)
            GoNear(Ring()!.Position);
        for (var loads = travel.IsThorough ? Loads : 1; loads > 0; loads--)
        {
            // Each load has two goals: first the crate is in the hands, then the game of setting
            // it down has opened.
            GoUntil(() => visitor.Client.LocalPlayer!.Object.Get<IPlayer>().SyncClientData.CarryState == ECarryState.Hold);
            GoUntil(() => visitor.Host.Scenes.Find<DropboxMinigameView>() is not null);
            visitor.SetDownLoad();
        }

        if (!travel.IsThorough)
            visitor.Say("quest done");
        visitor.Click("_questShiftMoney");
        visitor.Click("_questOnMyWay");
        visitor.See("_quest_wages");
        visitor.RunUntil(() => Ring() is null); // the shift is over too

        void GoNear(Vector3 place)
        {
            travel.GoTo(place);
            visitor.RunUntil(() => Vector3.Distance(visitor.Client.LocalPlayer!.Transform.Position, place) < 100);
            visitor.Read();
        }

        // Who runs past a ring comes back on foot.
        void GoUntil(Func<bool> isDone)
        {
            // The first try runs and later ones walk. Each try takes the ring that is active now
            // and then waits up to 3 s, since the goal may be met a little after arriving. With no
            // ring to be seen, it only waits and looks again.
            for (var runs = true; !isDone(); runs = false)
            {
                if (Ring() is { } ring)
                    visitor.WalkTo(ring.Position, runs);
                var patience = visitor.Host.Time.RealTime + 3;
                visitor.RunUntil(() => isDone() || visitor.Host.Time.RealTime > patience);
            }
        }

        // Rings that are switched off are still found, so the filter leaves just the one that
        // counts now, or null between rings.
        CarryJobTrigger? Ring() => visitor.Host.Scenes.FindAll<CarryJobTrigger>().FirstOrDefault(static ring => ring.Object.ActiveInHierarchy);
    }

    private void PayIn()
    {
        visitor.OpenApp("_phoneApp5", "_phoneBankBalance");
        visitor.Read();
        visitor.Hands.Key("p");
        // The phone has to be gone before the walk to the cash machine starts.
        visitor.RunUntil(() => visitor.Hands.Find("_phoneBankBalance") is null);
        travel.FindCashMachine();
        visitor.Click("_cashToCard");
        visitor.Hands.Type("300");
        visitor.Hands.Key("enter");
        visitor.Run(1);
        Close("_cashTitle");
        visitor.See("_quest_soup");
        visitor.Read(); // what the bank writes
    }

    private void Sup()
    {
        travel.Enter("cafe_1");
        visitor.RunUntil(() => visitor.Host.Scenes.Find<Interior>() is not null);
        visitor.Read();
        foreach (var corner in (Vector3[])[new(1.3f, 0, -0.9f), new(0.2f, 0, -1.35f)]) // the last steps towards Vera
            visitor.RunTo(Vector3.Transform(corner, visitor.Host.Scenes.Find<Interior>()!.Transform.WorldMatrix));
        Offered("_offerTalk", "e");
        visitor.Click("_questSoupLate");
        visitor.Click("_questSoupThanks");
        visitor.See("_quest_lighthouse");
    }

    private void SeeSunset()
    {
        visitor.Say("time 0.73");
        visitor.Say("tp mark_1");
        // No quest follows this one, so the step ends when its own title has gone.
        visitor.RunUntil(() => visitor.Hands.Find("_quest_lighthouse") is null);
        visitor.Read();
    }

    /// <summary>
    /// The key must be one that shows on the screen being closed, because its absence is taken as
    /// the sign that the screen has gone.
    /// </summary>
    private void Close(string key)
    {
        visitor.Hands.Key("escape");
        visitor.RunUntil(() => visitor.Hands.Find(key) is null);
    }

    /// <summary>
    /// Waits until the offer can be used and not merely seen, because a key pressed earlier could
    /// go unheard.
    /// </summary>
    private void Offered(string key, string press)
    {
        visitor.RunUntil(() => visitor.Hands.Find(key) is { IsInteractable: true });
        visitor.Read();
        visitor.Hands.Key(press);
    }
}
