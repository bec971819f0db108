/*
 * Plays through duties of medics, gangs, soldiers and reporters in a running world, from the first
 * order to the visible result. Begin starts a visit, joins the faction and goes on shift; Choose
 * then picks from the ring menu, Use takes up an offer at its place, and GoTo and WalkIn move the
 * player. Progress is polled with RunUntil, since the other side acts in its own time. Where a
 * state could also hold before anything has happened, an earlier wait makes sure that the action
 * has begun.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.Traffic;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI.Fraction.Media;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Plan;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

/// <summary>A working day of each faction, with those who live here on the other side.</summary>
public sealed class FactionDutyTests
{
    [Fact]
    public void A_medic_answers_a_call_and_brings_somebody_back()
    {
        using var visit = Begin("medic 2");
        visit.Say("patient urgent 12");
        Choose(visit, "_ringMedicCalls");
        visit.Click("_medicAccept");
        visit.RunUntil(() => visit.Get<MapPathService>().Paths.OfType<NavigationPath>().Any());
        visit.Hands.Key("escape");

        var patient = visit.Host.Scenes.FindAll<NetworkPlayerBehaviour>().First(static player => player.SyncDataFromServer.IsKnocked);
        // Kept now, because the last wait compares routes with where the patient lay, wherever
        // they stand by then.
        var place = patient.Position;
        visit.RunTo(place);
        visit.Hands.Key("x");
        visit.ChooseOnRing("_ringRevive");
        visit.RunUntil(() => visit.Reads("$400"));
        visit.RunUntil(() => !visit.Get<MapPathService>().Paths.OfType<NavigationPath>().Any(way => Vector3.Distance(way.TargetPosition, place) < 20)); // the quest may lead on
    }

    [Fact]
    public void A_gang_takes_a_territory_and_draws_on_its_walls()
    {
        using var visit = Begin("gang2 2");
        var gangs = visit.Get<GangService>();
        visit.RunUntil(() => visit.Host.Scenes.Find<NetworkGraffiti>() is not null || gangs.Regions.Count > 0);
        GoTo(visit, "-5000 -250");
        Choose(visit, "_ringCapture");
        visit.See("_gangAttack");
        visit.RunUntil(() => visit.Host.Scenes.FindAll<NetworkGangFractionProvider>().Exists(static fighter => !fighter.IsLocalPlayer && fighter.InCapture));
        // The count is zero before an attack too, so this wait means something only after the
        // attack was seen and a fighter joined.
        visit.RunUntil(() => gangs.CaptureRegions.Count == 0);
        Assert.Null(visit.Hands.Find("_gangAttack"));

        var wall = visit.Host.Scenes.FindAll<NetworkGraffiti>().First(static wall => wall.OwnerCode == EFraction.Gang1);
        const uint SprayPaint = 309;
        visit.Say($"give {SprayPaint} 2");
        visit.Say($"drawing {wall.GraffitiId}");
        visit.See("_offerDraw");
        visit.Read(); // the curtain takes the keys
        foreach (var pause in (double[])[0, 1.5, 0]) // impatience costs nothing
        {
            visit.Hands.Key("e");
            visit.Run(pause);
        }

        visit.RunUntil(() => wall.OwnerCode == EFraction.Gang2);
        // Two were given and 1 is left, so three presses of the key used up just one.
        Assert.Equal(1, visit.Get<IPlayerInventoryService>().PlayerInventory!.Data.Cells!.Where(static cell => cell.Id == SprayPaint).Sum(static cell => cell.Count));
    }

    [Fact]
    public void A_soldier_stands_guard_and_mends_what_a_gang_has_cut()
    {
        using var visit = Begin("army 2");
        WalkIn(visit, CampPoints.All.First(static point => point.Kind == "guard").Position);
        Choose(visit, "_ringGuardStart");
        visit.RunUntil(() => visit.Player!.NetworkProviders.Get<INetworkArmyFractionProvider>()!.OnGuard);
        Choose(visit, "_ringReport");
        visit.Click("_guardClear");
        visit.RunUntil(() => visit.Reads("Main Gate: All clear")); // in the chat
        Choose(visit, "_ringGuardLeave");

        visit.Say("wall 0 cut");
        var wall = visit.Host.Scenes.Find<ArmyWalls>()!.Walls[0];
        // Waits for the cut to arrive, otherwise the check for Solid at the end could pass on the
        // untouched wall.
        visit.RunUntil(() => wall.State == EArmyWallState.Broken);
        GoTo(visit, FormattableString.Invariant($"{wall.Transform.Position.X} {wall.Transform.Position.Z}"));
        // One step out on the side the wall faces, where the offer to mend it is taken up.
        visit.RunTo(wall.Transform.Position + wall.Transform.Forward);
        visit.Accept("_offerMendWall");
        visit.RunUntil(() => wall.State == EArmyWallState.Solid);
    }

    [Fact]
    public void A_wall_is_cut_by_both_hands_however_often_one_presses()
    {
        using var visit = Begin("gang1 5");
        visit.Say("give 311");
        visit.Say("wall 0 cracked");
        var wall = visit.Host.Scenes.Find<ArmyWalls>()!.Walls[0];
        GoTo(visit, FormattableString.Invariant($"{wall.Transform.Position.X} {wall.Transform.Position.Z}"));
        visit.RunTo(wall.Transform.Position + wall.Transform.Forward);
        visit.Accept("_offerCutWall");
        visit.Run(2);
        visit.Hands.Key("p");
        visit.Run(9);
        // One press of p has not broken the wall nine seconds later. The attempt is then left with
        // escape and begun again, this time with e.
        Assert.Equal(EArmyWallState.Breakable, wall.State);

        visit.Hands.Key("escape");
        visit.Accept("_offerCutWall");
        visit.Run(2);
        visit.Hands.Key("e");
        visit.RunUntil(() => wall.State == EArmyWallState.Broken);
        // Three more seconds give a late message the chance to appear before its absence is
        // checked.
        visit.Run(3);
        Assert.False(visit.Reads(visit.Host.Texts.Get("_armyWallWhole")));
    }

    [Fact]
    public void A_reporter_edits_an_advert_until_everybody_can_read_it()
    {
        using var visit = Begin("media 2");
        Choose(visit, "_ringAdverts");
        // Outside the office the choice gives only a notice; the same choice inside leads to the
        // adverts.
        Notice(visit, "_mediaNotInOffice");
        visit.Say("enter media_1");
        visit.RunUntil(() => visit.Host.Scenes.Find<Interior>() is not null);
        visit.Read();
        visit.Hands.Key("t");
        // Typing begins only when the chat takes text, as earlier letters could act as keys of the
        // game.
        visit.RunUntil(() => visit.Host.Scenes.Find<ChatView>() is { IsWriting: true });
        visit.Hands.Type("/ad Hugs, fresh today");
        visit.Hands.Key("enter");
        visit.RunUntil(() => visit.Reads("$300"));
        Choose(visit, "_ringAdverts");
        visit.See("_mediaCheck");
        visit.Hands.Click(visit.Host.Scenes.FindAll<AdvertisementCard>()
            .Find(static card => card.Object.FindAllInChildren<Label>().Exists(static line => line.Text == "Hugs, fresh today"))!.Object.FindInChildren<Button>()!);
        visit.See("_mediaPublish");
        Rewrite(visit, "Free hugs, knock twice");
        visit.Click("_mediaPublish");
        // The first version is refused: it comes back in the field with a part between bars, here
        // "knock twice", so the next version drops that part.
        visit.RunUntil(() => visit.Host.Scenes.FindAll<TextInput>().Exists(static field => field.Text == "Free hugs, ¦knock twice¦"));
        Rewrite(visit, "Free hugs");
        visit.Click("_mediaPublish");
        visit.Hands.Key("escape");
        var number = visit.Player!.NetworkProviders.Get<INetworkPhoneProvider>()!.Number;
        // The pocket showed 300 before, so the share is 50; the advert is printed as its text, a
        // full stop and the number.
        visit.RunUntil(() => visit.Reads($"Free hugs. {number}") && visit.Reads("$350")); // in the chat, and a share of the price in the pocket
    }

    [Fact]
    public void A_citizens_advert_is_edited_and_read_in_the_language_of_each_reader()
    {
        using var visit = Begin("media 2");
        using var friend = new Visit(visit);
        // The second visit joins the world of the first with its own host, which keeps its
        // language while the reporter changes to Russian.
        using (friend.Host.Enter())
            friend.Enter();
        visit.Get<IOtherSettingsService>().ChangeLocalization(1);
        visit.Say("enter media_1");
        visit.RunUntil(() => visit.Host.Scenes.Find<Interior>() is not null && visit.Host.Texts.Current!.Code == "ru");
        visit.Say("advert");
        Choose(visit, "_ringAdverts");
        visit.RunUntil(() => visit.Reads("Том Рид"));
        visit.Click("_mediaCheck");
        visit.RunUntil(() => visit.Host.Scenes.FindAll<TextInput>().Exists(static field => field.Text.StartsWith("Продам «Орех»", StringComparison.Ordinal)));
        visit.Click("_mediaPublish");
        friend.RunUntil(() => friend.Reads("Selling a Walnut, one owner, many opinions. 555214"));
    }

    [Fact]
    public void Members_fetch_supplies_and_make_something_of_them()
    {
        using var visit = Begin("medic 5");
        GoTo(visit, "hospital_1");
        Use(visit, "_offerWorkshop");
        visit.Click("_item53");
        visit.Click("_workshopForMe");
        // The work took 8 pieces: 60 - 8 = 52.
        visit.RunUntil(() => visit.Reads("52")); // of 60 pieces
        visit.Hands.Key("escape");
        Use(visit, "_offerSupply");
        visit.Click("_supplyOrder");
        visit.RunUntil(() => visit.Reads("5 minutes"));

        visit.Say("supplies"); // nobody wants to wait
        GoTo(visit, "store_2");
        // Walks there before the vehicle commands, so that they are given at the loading place.
        visit.RunTo(PlaceOf(visit, "_offerSupplyLoad"));
        visit.Say("car 106");
        visit.Say("fleet");
        Use(visit, "_offerSupplyLoad");
        Notice(visit, "_supplyLoaded");
    }

    private static Vector3 PlaceOf(Visit visit, string offer)
    {
        Vector3? place = null;
        // The assignment sits inside the condition: while no point with this caption exists, place
        // stays null and the polling goes on, and the position found last is returned.
        visit.RunUntil(() => (place = visit.Host.Scenes.FindAll<NetworkTriggerPoint>().Find(point => PointOffer.CaptionAt(point.Id) == offer)?.Transform.Position) is not null);
        return place!.Value;
    }

    /// <summary>Walks to the place of the server that offers this, and takes it up.</summary>
    private static void Use(Visit visit, string offer)
    {
        visit.RunTo(PlaceOf(visit, offer));
        visit.See(offer);
        visit.Hands.Key("e");
    }

    private static void Notice(Visit visit, string key) => visit.RunUntil(() => visit.Reads(visit.Host.Texts.Get(key)));

    private static void Rewrite(Visit visit, string text)
    {
        visit.Read();
        // Selects the whole text, so that typing replaces the old version instead of adding to it.
        visit.Hands.Key("a", KeyModifiers.Control);
        visit.Hands.Type(text);
    }

    /// <summary>Through the gate nearest to a place behind the fence of the garrison.</summary>
    private static void WalkIn(Visit visit, Vector2 goal)
    {
        var plan = SharedCity.GetPlanAsync().Result;
        var way = plan.Props[plan.BlockAt(goal)!.Number].Where(static prop => prop.Kind == PropKind.ParkPath).MinBy(prop => Vector2.Distance(prop.Place, goal));
        // Place is taken as the middle of the path, and half its length along Facing leads to its
        // end. With Place (100, 50), Facing (0, 1) and Length 20 the gate is (100, 60), and the
        // next stop, 5 back, is (100, 55).
        var gate = way.Place + way.Facing * way.Length / 2;
        GoTo(visit, FormattableString.Invariant($"{gate.X} {gate.Y}"));
        // Three stops keep the run in line with the path through the gate; a straight run to the
        // goal could meet the fence.
        foreach (var place in new[] { gate, gate - way.Facing * 5, goal })
            visit.RunTo(plan.ArrivalAt(place));
    }

    private static void GoTo(Visit visit, string place)
    {
        visit.Say($"tp {place}");
        visit.Run(1);
        visit.Read();
    }

    /// <summary>
    /// Joining comes before the shift, and the caller has to dispose the visit. "medic 2" is sent
    /// as "join medic 2".
    /// </summary>
    private static Visit Begin(string faction)
    {
        var visit = new Visit();
        visit.Enter();
        visit.Say($"join {faction}");
        visit.Say("shift");
        visit.Run(1);
        return visit;
    }

    private static void Choose(Visit visit, string key)
    {
        // Comes before the key, as a curtain still on the screen would take it.
        visit.Read();
        visit.Hands.Key("tab");
        visit.ChooseOnRing(key);
    }
}
