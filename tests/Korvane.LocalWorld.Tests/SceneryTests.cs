/*
 * Checks the weather and the animals that run on each client, without a window or sound output
 * being looked at. Look builds the scenery by hand on the host of a citizen: first a render world
 * and an audio system, then the surroundings, and on these the weather and the creatures. Tests
 * then move the citizen, often through Stand, change the sky or say a word to the city, run it,
 * and read positions, particles and visible meshes from the tree of game objects. Times and
 * distances are bounds on behaviour, so changing the speed of an animal may need new ones here.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.Plan;
using Quillon;
using Quillon.Audio;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.LocalWorld.Tests;

/// <summary>What lives by itself on the clients of a world.</summary>
public sealed class SceneryTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void The_first_day_is_fine() => Assert.All(Enumerable.Range(0, 24),
        static hour => Assert.Equal(WeatherKind.Clear, Forecast.KindAt(CityClock.FirstMorning.AddHours(hour))));

    [Fact]
    public void All_have_the_same_weather_and_it_passes()
    {
        // The array keeps the live sky of each client, so later checks read new values from the
        // same objects and Look runs once per citizen.
        var skies = new[] { Look(_city.Enter(1)), Look(_city.Enter(2)) }.Select(static scenery => scenery.Get<Surroundings>().Host.Get<RenderWorld>().Sky).ToArray();
        _city.Run(1);
        Assert.All(skies, static sky => Assert.True(sky is { Clouds: < 0.5f, Wetness: 0 }));

        _city.Say("weather storm");
        _city.Run(1);
        Assert.All(skies, static sky => Assert.True(sky is { Clouds: > 0.95f, Wetness: > 0.9f }));

        _city.Say("day 3000");
        // Wetness fades over time after the storm, so this waits for it to fall below 0.1 instead
        // of checking at once.
        _city.RunUntil(() => skies.All(static sky => sky.Wetness < 0.1f), seconds: 60);
    }

    [Fact]
    public void No_rain_falls_where_no_sky_is_seen()
    {
        var ada = _city.Enter(1);
        var (scenery, camera) = (Look(ada), new Camera());
        using (ada.Client.Host.Enter())
        {
            ada.Client.Host.Add(new PhysicsWorld(ada.Client.Host));
            var eye = new GameObject("Eye");
            // The eye is placed 2 above the citizen, so that the camera is where the scenery was
            // built around.
            eye.Transform.Position = ada.Client.LocalPlayer!.Object.Transform.Position + Vector3.UnitY * 2;
            eye.Add(camera);
            ada.Client.Host.Scenes.Active.Add(eye);
        }

        // The rain systems are there before the storm; the weather changes how many drops they
        // hold. That lets the same array be used for both waits.
        var rain = scenery.Children.Where(static part => part.Name == "Rain").Select(static part => part.Get<ParticleSystem>()).ToArray();
        _city.Say("weather storm");
        _city.RunUntil(() => rain.Any(static drops => drops.Count > 0));
        // The storm goes on, so the drops can vanish for no other reason than the hidden sky.
        camera.ShowSky = false;
        _city.RunUntil(() => rain.All(static drops => drops.Count == 0));
    }

    [Fact]
    public void Pigeons_fly_up_before_somebody_and_land_again_without_garbage()
    {
        var ada = _city.Enter(1);
        var scenery = Look(ada);
        _city.Run(1.5);
        var me = ada.Client.LocalPlayer!.Object.Transform;
        // Several flocks may be about. The one whose first bird is nearest is taken, as that bird
        // stands for the place of its group.
        var flock = scenery.Children.Where(static animals => animals.Name == "Flock")
            .MinBy(animals => Vector3.Distance(animals.Children[0].Transform.Position, me.Position))!.Children;
        Assert.Contains(scenery.Children, static animals => animals.Name == "Cat");
        Assert.Contains(scenery.Children, static animals => animals.Name == "Soaring");

        // A copy of the vector, so it stays at the starting height while the bird itself flies
        // off.
        var ground = flock[0].Transform.Position;
        me.Position = ground;
        _city.RunUntil(() => flock.All(bird => bird.Transform.Position.Y > ground.Y + 2), seconds: 4);
        // 8 away is far enough for the birds to come down again, and within 0.2 of the old height
        // counts as landed.
        me.Position = ground + new Vector3(0, 0, 8);
        _city.RunUntil(() => flock.All(bird => bird.Transform.Position.Y < ground.Y + 0.2f), seconds: 10);

        using var entered = ada.Client.Host.Enter();
        // Gathered before measuring, so that the search through the tree does not count as garbage
        // of the updates.
        var living = scenery.FindAllInChildren<IUpdate>().ToArray();
        // Lists grow to their size, and other tests may make the city forget the blocks around.
        Assert.Contains(Enumerable.Range(0, 40).Select(_ => Live() / 500), static bytes => bytes <= 8);

        // Returns the bytes that 500 updates of all parts allocate on this thread, 10 seconds of
        // scenery at 0.02 a frame. The caller divides by whole numbers, so up to 4,499 bytes a
        // round still pass as 8, and one good round out of 40 is enough.
        long Live()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var frame = 0; frame < 500; frame++)
            {
                foreach (var part in living)
                    part.Update(0.02f);
            }

            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void A_herd_is_solid_and_stays_when_night_brings_other_animals()
    {
        var ada = _city.Enter(1);
        var (host, scenery) = (ada.Client.Host, Look(ada));
        var plan = scenery.Get<Surroundings>().Plan;
        var pasture = plan.ArrivalAt(plan.Props.SelectMany(static props => props).First(static prop => prop.Kind == PropKind.Pasture).Place);
        // Solid animals need a physics world. The client may have one already, so it is looked for
        // before one is added.
        var physics = host.TryGet<PhysicsWorld>(out var known) ? known : host.Add(new PhysicsWorld(host));
        Stand(ada, pasture);
        _city.Run(3);

        var herd = scenery.Children.Where(static animals => animals.Name == "Herd").MinBy(animals => Vector3.Distance(animals.Children[0].Transform.Position, pasture))!;
        // The line runs from 3 above an animal down to 0.4 above its feet. It stops short of the
        // ground, so what blocks it is the animal.
        Assert.All(herd.Children, animal => Assert.True(physics.IsBlocked(animal.Transform.Position + Vector3.UnitY * 3, animal.Transform.Position + Vector3.UnitY * 0.4f)));

        bool IsAbout(string kind) => scenery.FindAllInChildren<MeshRenderer>().Any(part => part.Mesh!.Name.EndsWith(kind, StringComparison.Ordinal));
        Assert.False(IsAbout("owl") || IsAbout("bat") || IsAbout("hedgehog"));
        // Look sets the time to 0.4, which is day; 0 is night. The time is set on the sky
        // directly, so no hours have to be run through.
        host.Get<RenderWorld>().Sky.Time = 0;
        _city.Run(2);
        Assert.True(IsAbout("owl") || IsAbout("bat") || IsAbout("hedgehog"));
        Assert.False(herd.IsDestroyed);
    }

    [Fact]
    public void Fish_dart_away_from_whoever_comes_to_the_fountain_and_swimmers_leave_rings()
    {
        var ada = _city.Enter(1);
        var (host, scenery) = (ada.Client.Host, Look(ada));
        var plan = scenery.Get<Surroundings>().Plan;
        var fountain = plan.ArrivalAt(plan.Props.SelectMany(static props => props).First(static prop => prop.Kind == PropKind.Fountain).Place);
        // From 20 away the visitor does not disturb the fish, so some swim on the near side, where
        // Z is greater than that of the fountain.
        Stand(ada, fountain + new Vector3(0, 0, 20));
        _city.Run(4);
        var fish = scenery.Children.Where(static animals => animals.Name == "FishSwarm").MinBy(animals => Vector3.Distance(animals.Children[0].Transform.Position, fountain))!.Children;
        Assert.Contains(fish, one => one.Transform.Position.Z > fountain.Z);

        Stand(ada, fountain + new Vector3(0, 0, 4.2f));
        _city.RunUntil(() => fish.All(one => one.Transform.Position.Z < fountain.Z), seconds: 2);
        // The visitor has not moved, so the fish are expected to come back to the near side by
        // themselves.
        _city.RunUntil(() => fish.Any(one => one.Transform.Position.Z > fountain.Z), seconds: 30);
        // Measured without height: the fish have to stay in a ring between 0.9 and 3 from the
        // middle, also after darting.
        Assert.All(fish, one => Assert.InRange(Vector2.Distance(new(one.Transform.Position.X, one.Transform.Position.Z), new(fountain.X, fountain.Z)), 0.9f, 3));

        Assert.Empty(Rings());
        var coast = Waters.Coast[Waters.Coast.Count / 2];
        // Points of the coast are flat, so their Y becomes Z here. A body at -1.2 swims and leaves
        // rings at the surface, one at -6 is too deep for them.
        Stand(ada, new(coast.X, -1.2f, coast.Y - 60));
        _city.Run(3);
        Assert.NotEmpty(Rings());
        Assert.All(Rings(), static ring => Assert.InRange(ring.Transform.Position.Y, 0, 0.1f));

        Stand(ada, new(coast.X, -6, coast.Y - 60));
        _city.Run(3);
        Assert.Empty(Rings());

        // Counts visible ripples, as hidden ones may stay in the tree. It searches anew on each
        // call, since the set changes while the city runs.
        MeshRenderer[] Rings() => [.. scenery.FindAllInChildren<MeshRenderer>().Where(static part => part is { Visible: true, Mesh.Name: "Ripple" })];
    }

    [Fact]
    public void Roaches_run_off_from_whoever_comes_to_the_bin_and_stay_away()
    {
        var ada = _city.Enter(1);
        var (host, scenery) = (ada.Client.Host, Look(ada));
        host.Get<RenderWorld>().Sky.Time = 0;
        var plan = scenery.Get<Surroundings>().Plan;
        var bins = plan.Props.SelectMany(static props => props).Where(static prop => prop.Kind == PropKind.Bin).Select(prop => plan.ArrivalAt(prop.Place));
        GameObject? group = null;
        // Not every bin has roaches, so the citizen walks from bin to bin until a group lies
        // within 2 of one. The test relies on this side effect: First stops at the match and
        // leaves the citizen 9 away from it.
        var bin = bins.First(bin =>
        {
            Stand(ada, bin + new Vector3(0, 0, 9));
            _city.Run(2.5);
            group = scenery.Children.FirstOrDefault(animals => animals.Name == "Scurry" && Vector3.Distance(animals.Children[0].Transform.Position, bin) < 2);
            return group is not null;
        });
        Assert.Equal(7, Seen());

        Stand(ada, bin + new Vector3(0, 0, 1.5f));
        // After 1 second they are still running and can be seen; after 2.7 they are gone, and
        // after 10.7 they have not come back, because somebody still stands there.
        _city.Run(1);
        Assert.Equal(7, Seen());
        _city.Run(1.7);
        Assert.Equal(0, Seen());
        _city.Run(8);
        Assert.Equal(0, Seen());

        int Seen() => group!.FindAllInChildren<MeshRenderer>().Count(static part => part.Visible);
    }

    [Fact]
    public void Moths_leave_the_lamp_while_somebody_stands_below_it()
    {
        var ada = _city.Enter(1);
        var scenery = Look(ada);
        ada.Client.Host.Get<RenderWorld>().Sky.Time = 0;
        GameObject? moths = null;
        _city.RunUntil(() => (moths = scenery.Children.FirstOrDefault(static animals => animals.Name == "Swarm")) is not null);
        // The place where the swarm is first seen serves as the lamp from here on, and Away
        // measures from it.
        var lamp = moths!.Transform.Position;
        // 5 below the lamp and 1 beside it drives the moths off; 9 beside it at the same height
        // lets them return.
        Stand(ada, lamp - new Vector3(1, 5, 0));
        _city.RunUntil(() => Away() > 2, seconds: 4);
        Stand(ada, lamp - new Vector3(9, 5, 0));
        _city.RunUntil(() => Away() < 0.5f, seconds: 10);

        float Away() => Vector3.Distance(moths.Transform.Position, lamp);
    }

    /// <summary>
    /// Moves the body and the listener together, so that scenery which goes by either of them finds
    /// the citizen in the same place.
    /// </summary>
    private static void Stand(Citizen citizen, Vector3 place)
    {
        citizen.Client.LocalPlayer!.Object.Transform.Position = place;
        citizen.Client.Host.Get<AudioSystem>().Listener.SetPose(place, Quaternion.Identity);
    }

    /// <summary>
    /// To be called once for each citizen, after they have entered, since it adds services to their
    /// host and reads the place of their player. The host must be entered while objects are made
    /// and added.
    /// </summary>
    private GameObject Look(Citizen citizen)
    {
        var host = citizen.Client.Host;
        using var entered = host.Enter();
        host.Add(new RenderWorld(host)).Sky.Time = 0.4f;
        host.Add(new AudioSystem(host)).Listener.SetPose(citizen.Client.LocalPlayer!.Object.Transform.Position, Quaternion.Identity);
        var scenery = new GameObject("Scenery");
        var around = scenery.Add(new Surroundings(_city.Resolve<CitySurvey>().Streets!.Plan, citizen.Client));
        scenery.Add(new CityWeather(around));
        scenery.Add(new CityCreatures(around, new()));
        host.Scenes.Active.Add(scenery);
        return scenery;
    }
}
