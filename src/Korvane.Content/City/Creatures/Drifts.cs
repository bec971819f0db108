/*
 * Emits particles one at a time around the player, choosing the kind by place, hour and weather.
 * OnCreated puts five particle systems on child objects; their styles all have a Rate of 0, so it
 * is the calls to Emit from here that bring particles out. Update runs a try at short intervals
 * while the player is outdoors: mist first, by the hour and the water, then whatever suits the
 * cached district, unless it is wet. The private Emit takes the chance, picks a spot on the land
 * and keeps it out of tunnel galleries.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>What hangs in the air around the player: seeds and salt dust by day, fireflies and paper lanterns at night, mist on lake and river at dawn.</summary>
internal sealed class Drifts(Surroundings around) : Component, IUpdate
{
    private const float SecondsBetweenTries = 0.05f, Near = 24, Far = 130;

    private static readonly ParticleStyle Fireflies = new()
    {
        Name = "fireflies", Rate = 0, Capacity = 240, Lifetime = (3, 5), Speed = (0.15f, 0.4f), Size = (0.09f, 0.14f), Spread = 180, Radius = 0.6f, Glow = 4, FadesWithin = 3,
        ColorOverLife = Swell(Color.FromHex("D0F060"), 1),
    };

    /// <summary>
    /// Copies what it doesn't name, such as the Rate of 0 and the Lifetime, from Fireflies; the
    /// three styles below copy from here in turn, so a change above reaches them too.
    /// </summary>
    private static readonly ParticleStyle Seeds = Fireflies with { Name = "seeds", Capacity = 60, Speed = (0.4f, 0.9f), Size = (0.035f, 0.06f), Spread = 30, Glow = 0, ColorOverLife = Swell(Color.White, 0.9f) };
    private static readonly ParticleStyle Dust = Seeds with { Name = "dust", Capacity = 8, Lifetime = (3, 4), Speed = (2.5f, 4), Size = (4, 7), Stretch = 0.25f, Spread = 8, Radius = 0, ColorOverLife = Swell(Color.FromHex("FFF4EC"), 0.6f) };
    private static readonly ParticleStyle Mist = Seeds with { Name = "mist", Capacity = 40, Lifetime = (10, 14), Size = (50, 70), Stretch = 0.2f, ColorOverLife = Swell(Color.White, 1) };

    private static readonly ParticleStyle Lanterns = Seeds with
    {
        Name = "lanterns", Capacity = 14, Lifetime = (22, 30), Speed = (0.8f, 1.2f), Size = (1, 1.2f), Stretch = 1.25f, Gravity = -0.006f, Glow = 7, ColorOverLife = Swell(Color.FromHex("FF9A40"), 1),
    };

    private readonly ParticleSystem _fireflies = new() { Style = Fireflies }, _seeds = new() { Style = Seeds }, _mist = new() { Style = Mist };
    private readonly ParticleSystem _dust = new() { Style = Dust }, _lanterns = new() { Style = Lanterns };
    private readonly RandomSource _random = new(13);
    private float _toTry;
    private District? _district;
    /// <summary>
    /// Infinitely far from any place, so the first try looks up the district.
    /// </summary>
    private Vector2 _lookedAt = new(float.PositiveInfinity);

    /// <summary>
    /// Fades in over the first 30% of a life and out over the last 30%: a lantern that lives 30 s
    /// takes 9 s for each and burns fully for the 12 s between.
    /// </summary>
    public static Gradient Swell(Color color, float alpha) => new((0, color.WithAlpha(0)), (0.3f, color.WithAlpha(alpha)), (0.7f, color.WithAlpha(alpha)), (1, color.WithAlpha(0)));

    public void Update(float delta)
    {
        // The countdown runs on indoors, so the first frame outside makes a try. A frame makes one
        // try at most, however long it was.
        if ((_toTry -= delta) > 0 || around.IsIndoors)
            return;

        _toTry = SecondsBetweenTries;
        var (sky, place) = (Host.Get<RenderWorld>().Sky, around.Place);
        if (Vector2.Distance(place, _lookedAt) > Near)
            (_lookedAt, _district) = (place, Districts.At(place));
        // The second half of the condition merely names a random point within Far, and is reached
        // when the dice allow mist. Stands before the check for wetness, so rain doesn't stop
        // mist.
        if (_random.Value < DawnMist.At(sky.Time) * 0.4f && place + _random.InUnitCircle * Far is var water
            && (Waters.IsLake(water) || Waters.DistanceToRiver(water) < Waters.RiverWidth / 3))
            _mist.Emit(1, Pen.At(water, Waters.LevelAt(water) + 3));
        if (sky.Wetness >= 0.3f)
            return;

        // Order matters. An airfield is Habitat.Fields but not DistrictStyle.Fields, so at night
        // it falls to the second case and gets one circle of fireflies instead of two. Without a
        // district nothing matches.
        switch (_district, IsNight: sky.Night > 0.6f)
        {
            case ({ Style: DistrictStyle.Fields }, true):
                Emit(_fireflies, share: 1, Near, height: 1.2f);
                Emit(_fireflies, share: 1, Near * 2, height: 1.6f);
                break;
            case (_, var isNight) when Habitats.Of(_district) is Habitat.Fields or Habitat.Woods or Habitat.Gardens or Habitat.Camp:
                Emit(isNight ? _fireflies : _seeds, share: 1, Near, height: 1.2f);
                break;
            case ({ Look.HasPaperLanterns: true }, true):
                // At 20 tries a second this is about one lantern in 1.7 s.
                Emit(_lanterns, share: 0.03f, reach: 90, height: 12);
                break;
            case ({ Look.HasSaltDust: true }, false):
                Emit(_dust, share: 0.08f, reach: 45, height: 0.7f);
                break;
        }
    }

    protected override void OnCreated()
    {
        foreach (var particles in (ParticleSystem[])[_fireflies, _seeds, _mist, _dust, _lanterns])
        {
            var source = new GameObject("Drift");
            source.Add(particles);
            // One heading for all, so that styles with a narrow Spread drift the same way.
            source.Transform.Rotation = Rotations.FromEuler(0, 60, 0);
            Object.Add(source);
        }
    }

    /// <param name="share">Of the tries.</param>
    private void Emit(ParticleSystem particles, float share, float reach, float height)
    {
        const float Drift = 2; // metres, in a lifetime
        if (_random.Value < share && around.Place + _random.InUnitCircle * reach is var place && !Tunnel.IsInGallery(place, Drift))
            particles.Emit(1, around.Plan.ArrivalAt(place) + Vector3.UnitY * height);
    }
}
