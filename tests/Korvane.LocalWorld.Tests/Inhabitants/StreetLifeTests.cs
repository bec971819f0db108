/*
 * Checks how the inhabitants of the local world behave by letting minutes of street life pass and
 * measuring who is where and what they show. A test builds a StreetWatch, which enters a city with
 * one player, and moves that player about, since the crowd is counted around them. The lambda
 * given to Run looks at the people five times a second, or after each step that takes longer.
 * StreetWatch.Run leaves the network out, so whatever a client or the server has to learn from the
 * other needs City.Run. Crowds depend on a seed, so their sizes are checked against ranges.
 */
using System.Numerics;
using Korvane.Content.People;
using Korvane.Content.People.Clips;
using Korvane.Content.People.Players;
using Korvane.Content.Texts;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests.Inhabitants;

public sealed class StreetLifeTests
{
    public static TheoryData<int> Seeds => [1, 2, 3, 4];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_newcomer_is_among_people_at_once_and_sees_many_things_done_within_a_minute(int seed)
    {
        using var watch = new StreetWatch(seed);
        var me = watch.Citizen.Client.LocalPlayer!.Object.Transform;
        // Counts what the client knows of, not what the server has. A dot product above 0.6 of the
        // length means within about 53 degrees of straight ahead. For the player's own body the
        // way is zero, and 0 > 0 is false, so it isn't counted.
        var inView = watch.Citizen.Client.Objects.Values.Where(static seen => seen.Object.Find<SyncDataFromClient>() is not null)
            .Select(seen => seen.Object.Transform.Position - me.Position).Count(way => way.Length() < 40 && Vector3.Dot(way, me.Forward) > way.Length() * 0.6f);
        Assert.InRange(inView, 14, 60);

        var done = new HashSet<string>();
        watch.Run(60, () => done.UnionWith(watch.People.Where(person => Vector2.Distance(person.Place, watch.Player.Place) < 35)
            .Select(ShownBy).SelectMany(static shown => (string[])[shown.ScriptedAnimationId, shown.AdditiveAnimationId])));
        // Whoever shows no animation leaves an empty id, which mustn't count as something done or
        // be looked up below.
        done.Remove("");
        Assert.InRange(done.Count, 15, int.MaxValue);
        Assert.Contains(done, static name => name.StartsWith("sit_", StringComparison.Ordinal));
        // A name has to be in the catalogue and to have a clip in this book too. It's passed as
        // the message, so a failure tells which one is missing.
        var clips = new ClipBook(isWoman: false);
        Assert.All(done, name => Assert.True(PlayerAnimations.Catalogue.Find(name) is not null && clips.Has(name), name));
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whoever_lies_in_the_street_is_not_left_alone_and_the_helpers_go_on_afterwards(int seed)
    {
        using var watch = new StreetWatch(seed);
        var shown = watch.Player.Get<SyncDataFromClient>();
        shown.AnimationState = EAnimationState.Ragdoll;
        Assert.True(watch.RunUntil(() => Helpers().Count(person => Vector2.Distance(person.Place, watch.Player.Place) < 2.5f) >= 2, seconds: 60));
        watch.Run(30);
        // Half a minute later somebody must still be there, but four at most: one fall mustn't
        // draw in the whole street.
        Assert.InRange(Helpers().Count(), 1, 4);

        shown.AnimationState = EAnimationState.Locomotion;
        watch.Run(1);
        Assert.Empty(Helpers());

        // Asks People anew at each call, so a count is of the moment it's taken.
        IEnumerable<Pedestrian> Helpers() => watch.People.Where(static person => person.Pastime is Concern);
    }

    [Fact]
    public void Nobody_stands_in_a_car_that_was_parked_where_they_stood_and_nobody_turns_up_in_one()
    {
        using var watch = new StreetWatch(seed: 6);
        watch.Run(5);
        // Only posts where one stands, not seats. The arrays are filled now, because the places
        // have to be remembered after the cars have driven these people off.
        var posts = watch.People.Where(static person => person.Pastime is Visit { Haunt: { IsPost: true, IsSeat: false } }).ToArray();
        var places = posts.Select(static person => person.Place).ToArray();
        Assert.NotEmpty(places);
        foreach (var (place, person) in places.Zip(posts))
        {
            watch.MoveTo(place + person.Ahead * 6);
            watch.BringCar(place, person.Ahead);
            watch.Run(3);
            Assert.DoesNotContain(watch.People, other => Vector2.Distance(other.Place, place) < 0.8f);
        }

        // The player leaves for three seconds and comes back, so that this part looks at people
        // who turn up anew, not at those who stepped aside for a car.
        var square = watch.Player.Place;
        watch.MoveTo(Places.Named("shop_6").Position);
        watch.Run(3);
        watch.MoveTo(square);
        watch.Run(10, () => Assert.DoesNotContain(watch.People, person => places.Any(place => Vector2.Distance(person.Place, place) < 0.8f)));
    }

    [Theory]
    [InlineData(-2615, -296, 3, 0.6f, 1, Label = "a saloon")]
    [InlineData(-2606, -1602, 15, 1.2f, 2, Label = "two scooters with their wheels at the wall")]
    public void Whoever_finds_vehicles_across_the_pavement_walks_round_them(float x, float z, uint model, float fromKerb, int count)
    {
        using var watch = new StreetWatch(seed: 7, new(x, z));
        watch.Run(5);
        var lane = watch.Streets.Lanes.Near(watch.Player.Place);
        // Left points away from the kerb, so going back by ToKerb + fromKerb ends on the pavement,
        // fromKerb beyond its edge.
        var place = lane.At(lane.Along(watch.Player.Place)) - lane.Left * (lane.ToKerb + fromKerb);
        // Facing -lane.Left, a vehicle stands across the way people walk. Two scooters, 0.85 apart
        // along the lane, make one longer obstacle.
        for (var i = 0; i < count; i++)
            watch.BringDriver(place + lane.Direction * (i * 0.85f), -lane.Left, model);
        watch.MoveTo(place + lane.Left * 6);
        var (before, passed) = (new Dictionary<Pedestrian, float>(), 0);
        watch.Run(120, () =>
        {
            foreach (var person in watch.People.Where(person => Vector2.Distance(person.Place, place) < 6))
            {
                // Signed distance beyond the vehicle, in the lane's direction. A change of sign
                // between two looks is a passing: 0.4 and then -0.3 give a product of -0.12.
                // People come from both sides, so either sign may be first.
                var along = Vector2.Dot(person.Place - place, lane.Direction);
                if (before.TryGetValue(person, out var earlier) && earlier * along < 0)
                    passed++;
                before[person] = along;
                // The way round may lead onto the roadway, so nobody may be inside a vehicle that
                // moves.
                Assert.DoesNotContain(watch.Roadway.Drivers, driver => driver.Speed > 0.3f && StreetWatch.BodyOf(driver.Vehicle).IsWithin(0, person.Place));
            }
        });
        Assert.InRange(passed, 20, int.MaxValue);
    }

    [Theory]
    [InlineData(0.6f, Label = "with room for one")]
    [InlineData(1.2f, Label = "with room for nobody")]
    public void Nobody_is_pressed_into_a_house_or_a_car_where_one_stands_along_the_pavement(float fromKerb)
    {
        // Seconds in a step, ten times the usual. People get farther in one step, and Run then
        // looks after each of them.
        const float OnBusyMachine = 0.2f;
        using var watch = new StreetWatch(seed: 7, new(-2615, -296));
        watch.Run(5);
        var lane = watch.Streets.Lanes.Near(watch.Player.Place);
        var place = lane.At(lane.Along(watch.Player.Place)) - lane.Left * (lane.ToKerb + fromKerb);
        watch.BringDriver(place, lane.Direction);
        watch.MoveTo(place + lane.Left * 6);
        // Whoever was this near when the car was put down may stand where it is now. They're
        // excused from the check for cars, but not from the one for houses.
        var caught = watch.People.Where(person => Vector2.Distance(person.Place, place) < 3).ToHashSet();
        watch.Run(60, () => Assert.All(watch.People.Where(person => Vector2.Distance(person.Place, place) < 8), person =>
        {
            // Somebody is in a house when the block's furnishing divides them from the nearest
            // point of the way they follow.
            Assert.False(person.Street.FurnishingOf(person.Way.To.Block).Divides(person.Way.Nearest(person.Place), person.Place), $"In a house at {person.Place}");
            Assert.True(caught.Contains(person) || watch.Roadway.VehicleWithin(0, person.Place) is null, $"In a car at {person.Place}");
        }), OnBusyMachine);
    }

    [Theory]
    [InlineData("shop_2", 0.4f, 34, 46, Label = "the old town by day")]
    [InlineData("shop_2", 0.05f, 9, 16, Label = "and by night")]
    [InlineData("shop_6", 0.05f, 40, 52, Label = "the Exchange never sleeps")]
    [InlineData("gang_5", 0.92f, 38, 52, Label = "the clubs are full late in the evening")]
    [InlineData("gas_station_8", 0.4f, 1, 6, Label = "the country")]
    public void As_many_are_out_as_district_and_hour_ask_for(string place, float dayPart, int least, int most)
    {
        // StreetWatch sets the clock's speed to 0, so the same range can hold before and after the
        // 90 seconds. The first count comes at once: the street has to be full on arrival, not
        // fill up slowly.
        using var watch = new StreetWatch(seed: 5, Places.Named(place).Position, dayPart);
        Assert.InRange(watch.Strangers.Count(), least, most);
        watch.Run(90);
        Assert.InRange(watch.Strangers.Count(), least, most);
        Assert.InRange(watch.People.Count, least, most + 20); // those of the first square have gone home
    }

    [Fact]
    public void People_stand_before_the_doors_of_a_club_at_night()
    {
        using var watch = new StreetWatch(seed: 22, dayPart: 0.92f);
        watch.MoveTo(Places.Named("gang_5").Position);
        Assert.InRange(watch.Strangers.Count(person => Vector2.Distance(person.Place, watch.Player.Place) < 45), 15, 52);
        watch.Run(120);
        Assert.InRange(watch.Strangers.Count(person => Vector2.Distance(person.Place, watch.Player.Place) < 45), 12, 52);
    }

    [Theory]
    [InlineData(StreetWatch.Step)]
    [InlineData(1.5f)]
    public void People_keep_apart_around_a_newcomer_also_on_a_busy_machine(float step)
    {
        using var watch = new StreetWatch(seed: 21, Places.Named("shop_6").Position);
        var (pressed, looks) = (0, 0);
        watch.Run(60, () =>
        {
            // Walkers alone are looked at, since a pastime may bring people close together, but
            // they're compared with all strangers. Steps of 1.5 seconds give 40 looks in the
            // minute, the usual ones about 300.
            foreach (var person in watch.Strangers.Where(static person => person.Pastime is null))
                (pressed, looks) = (pressed + (watch.Strangers.Any(other => other != person && Vector2.Distance(other.Place, person.Place) < 0.3f) ? 1 : 0), looks + 1);
        }, step);

        // One look in a hundred may find two within 0.3. Without the cast, whole numbers would
        // divide to 0. If nobody was looked at, the share is NaN, which is out of range and fails.
        Assert.InRange(pressed / (float)looks, 0, 0.01f);
    }

    [Fact]
    public void Soldiers_walk_in_the_garrison_and_leave_their_uniforms_there()
    {
        using var watch = new StreetWatch(seed: 3, Places.Named("army_1").Position);
        Assert.True(watch.RunUntil(() => watch.Strangers.Any(IsInUniform), seconds: 60));
        watch.MoveTo(new(1975, 1094)); // before a barracks
        watch.Run(10);
        var sentries = watch.People.Where(static person => person.Pastime is Visit { Haunt.Kind: HauntKind.Sentry }).ToArray();
        // Assert.All passes when there is nobody to look at, so there has to be a sentry first.
        Assert.NotEmpty(sentries);
        Assert.All(sentries, static sentry => Assert.True(IsInUniform(sentry)));

        watch.MoveTo(Places.Named("shop_2").Position);
        watch.Run(10);
        Assert.NotEmpty(watch.Strangers);
        Assert.DoesNotContain(watch.Strangers, IsInUniform);

        // Anything at all in Worn counts as a uniform, so an ordinary passer-by has to have it
        // empty.
        static bool IsInUniform(Pedestrian person) => person.Body.Networked.Object.Get<CustomizationBehaviour>().Worn.Count > 0;
    }

    [Theory]
    [InlineData(-3900, 2600)]
    [InlineData(-2550, 1450)]
    [InlineData(-2150, -1100)]
    public void Courtyards_without_a_way_out_have_people_of_their_own(float x, float z)
    {
        using var watch = new StreetWatch(seed: 21, new(x, z));
        watch.MoveTo(Places.Named("spawn_1").Position); // only who comes from afar gets into one
        watch.MoveTo(new(x, z));
        var court = watch.Streets.Footways.CourtAt(new(x, z));
        Assert.NotNull(court);
        // Looks on arrival and again a minute later, when the neighbours must still be about as
        // many and inside their own block.
        for (var minute = 0; minute < 2; minute++)
        {
            var neighbours = watch.Strangers.Where(person => person.Court == court).ToArray();
            Assert.InRange(neighbours.Length, 3, 16);
            Assert.All(neighbours, person => Assert.Same(court, watch.Streets.Plan.BlockAt(person.Place)));
            watch.Run(60);
        }
    }

    [Theory]
    [InlineData(31, -4146, 113)]
    [InlineData(32, -3667, -1228)]
    public void People_walk_through_arches_into_courtyards_and_out_again(int seed, float x, float z)
    {
        using var watch = new StreetWatch(seed, new(x, z));
        var (seen, entered, left) = (new Dictionary<Pedestrian, (Vector2 Place, bool IsInside)>(), 0, 0);
        Assert.True(watch.RunUntil(() =>
        {
            foreach (var person in watch.People)
            {
                var isInside = watch.Streets.Footways.CourtAt(person.Place) is not null;
                // RunUntil asks for this condition every 0.1 seconds, and the condition keeps the
                // count itself. A change of side counts only if the person moved less than 1 since
                // the last look, so somebody put elsewhere at a stroke isn't taken for one who
                // walked through.
                if (seen.TryGetValue(person, out var was) && was.IsInside != isInside && Vector2.Distance(was.Place, person.Place) < 1)
                    (entered, left) = (entered + (isInside ? 1 : 0), left + (isInside ? 0 : 1));
                seen[person] = (person.Place, isInside);
            }

            return entered > 0 && left > 0;
        }, seconds: 400));
    }

    [Theory]
    [InlineData(11, "spawn_1")]
    [InlineData(12, "cafe_1")]
    [InlineData(13, "shop_2")]
    [InlineData(14, "shop_4")]
    [InlineData(15, "shop_6")]
    [InlineData(16, "townhall_1")]
    public void People_stay_out_of_houses_get_on_and_never_turn_up_before_the_eyes_of_a_player(int seed, string place)
    {
        using var watch = new StreetWatch(seed, Places.Named(place).Position);
        watch.Run(1);
        var before = watch.People.ToDictionary(static person => person, static person => person.Place);
        var (looks, heldUp, touched) = (0, 0, new List<Footprint>());
        watch.Run(120, () =>
        {
            foreach (var person in watch.People)
            {
                // Nobody walks more than 2 in the fifth of a second between looks. Whoever did, or
                // wasn't known before, has turned up here, which is allowed only farther than 14
                // from the player.
                if (!before.TryGetValue(person, out var was) || Vector2.Distance(was, person.Place) > 2)
                    Assert.True(Vector2.Distance(person.Place, watch.Player.Place) > 14, $"Somebody turned up at {person.Place}");
                touched.Clear();
                person.Street.FurnishingOf(person.Way.To.Block).CollectObstacles(person.Place, 0.1f, touched);
                if (Vector2.Distance(was, person.Place) < 2)
                    Assert.DoesNotContain(touched, static wall => wall.Radius == 0);
                (before[person], looks, heldUp) = (person.Place, looks + 1, heldUp + (person.IsHeldUp ? 1 : 0));
            }
        });

        Assert.InRange(heldUp / (float)looks, 0, 0.04f);
    }

    [Fact]
    public void The_neighbours_of_Ferry_Square_have_their_names_and_looks_and_keep_to_their_habits()
    {
        using var watch = new StreetWatch(seed: 6);
        watch.Run(5);
        var townsfolk = watch.City.Resolve<Townsfolk>();
        // The neighbours are the server's objects that wear clothes and whose id Townsfolk knows.
        // Nicknames become keys, so two of the same name would throw here.
        var known = watch.City.World.Host.Get<Quillon.Network.NetworkServer>().Objects.Values
            .Where(static body => body.Object.Find<CustomizationBehaviour>() is { Clothes.Count: > 0 }).Where(body => townsfolk.Find(body.NetId) is not null)
            .ToDictionary(body => townsfolk.Find(body.NetId)!.Nickname, static body => body.Object);
        Assert.Equal(
            ["Ada Lark", "Clara Bell", "Elsa Wren", "Gil Shaw", "Hana North", "Ivo Hill", "Omar Vale", "Petra Ash", "Tom Reed"], known.Keys.Order());
        Assert.Contains(PersonLooks.Of(true, known["Petra Ash"].Get<CustomizationBehaviour>().Clothes.Values).Clothes, static worn => worn.Garment.Id == "hat_peaked");

        Assert.Contains(watch.Player.Get<NetworkFriendshipProvider>().Friends, static friend => friend.Nickname == StreetNames.KeyOf("Ada Lark"));
        Assert.All(known.Keys, static name => Assert.Contains(GameTexts.All, text => text.Key == StreetNames.KeyOf(name) && text.English == name));

        var hasFallen = false;
        // The bodies were collected once, but their positions are read at each look, so the whole
        // two minutes are covered.
        watch.Run(120, () =>
        {
            hasFallen |= watch.People.Any(static person => person.Pastime is Stumble { IsUrgent: true });
            Assert.All(known.Values, static body => Assert.True(Neighbour.AreNear(new(body.Transform.Position.X, body.Transform.Position.Z))));
        });
        Assert.True(hasFallen);
    }

    [Fact]
    public void Two_players_far_apart_have_a_street_each_and_nobody_is_kept_for_one_who_left()
    {
        using var watch = new StreetWatch(seed: 10, Places.Named("shop_2").Position);
        var other = watch.City.Enter(2);
        watch.Run(20);
        Assert.InRange(watch.Strangers.Count(), 34, 46);
        Assert.InRange(watch.People.Count(static person => Vector2.Distance(person.Place, FerrySquare.Arrival) < 80), 40, 65);

        other.Client.Disconnect();
        // The server learns over the network that the client has gone, and watch.Run alone would
        // leave that out.
        watch.City.Run(1);
        watch.Run(40);
        // With both streets kept there would be at least 34 + 40 = 74 people, so 65 shows that one
        // was given up.
        Assert.InRange(watch.People.Count, 34, 65);
        Assert.InRange(watch.Roadway.Drivers.Count, 7, 16);
    }

    [Fact]
    public void A_client_is_told_how_fast_people_walk_so_that_their_legs_keep_up()
    {
        using var watch = new StreetWatch(seed: 17);
        watch.City.Run(3);
        var seen = watch.Citizen.Client.Objects;
        var misses = watch.People.Where(person => person.Pace > 1 && seen.ContainsKey(person.Body.Networked.NetId))
            .Select(person => MathF.Abs(seen[person.Body.Networked.NetId].Object.Get<SyncDataFromClient>().ForwardSpeed - person.Pace)).Order().ToArray();
        // The median, since somebody who has just changed pace may be far off for a moment. With
        // no walker in sight the array is empty and the index throws, so the test can't pass for
        // want of people.
        Assert.InRange(misses[misses.Length / 2], 0, 0.1f);
    }

    [Fact]
    public void In_the_rain_people_get_up_and_open_umbrellas()
    {
        using var watch = new StreetWatch(seed: 7);
        // Somebody has to sit here first, or the check after the rain would prove nothing.
        Assert.Contains(watch.People, static person => person.Pastime is Visit { Haunt.IsSeat: true });
        watch.City.Say("weather rain");
        watch.Run(45);
        Assert.DoesNotContain(watch.People, static person => person.Pastime is Visit { Haunt.IsSeat: true });
        Assert.InRange(watch.Strangers.Count(static person => ShownBy(person).AdditiveAnimationId == "umbrella"), 12, 50);
    }

    [Fact]
    public void A_busy_street_makes_no_garbage()
    {
        const float Seconds = 20;
        using var watch = new StreetWatch(seed: 8);
        watch.Run(60); // until all lists are long enough
        var before = GC.GetAllocatedBytesForCurrentThread();
        // No look is passed, as its allocations would count too. 20 seconds are 1000 steps of
        // 0.02, so 200 bytes a step allow some 200,000 in all.
        watch.Run(Seconds);

        // Whoever begins something new may need a little.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / (Seconds / StreetWatch.Step), 0, 200);
    }

    /// <summary>
    /// Reads the server's object behind a person, so it's up to date without the network.
    /// </summary>
    internal static SyncDataFromClient ShownBy(Pedestrian person) => person.Body.Networked.Object.Get<SyncDataFromClient>();
}
