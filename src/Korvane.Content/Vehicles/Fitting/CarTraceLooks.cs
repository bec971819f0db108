/*
 * Holds the looks of what wheels throw up and leave behind, and picks one for each kind of ground.
 */
using Korvane.Content.Audio;
using Korvane.Game.Core.Vehicle.CarPhysics;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>Rubber smokes on hard ground, loose ground flies up as dust, and water as spray.</summary>
internal static class CarTraceLooks
{
    /// <summary>
    /// These are places in Config.Traces, so the order there must stay the same as here.
    /// </summary>
    private const int Rubber = 0, Dust = 1, Spray = 2;

    /// <summary>
    /// Must stay above Config: static initialisers run from top to bottom, and Config copies this
    /// one.
    /// </summary>
    private static readonly ParticleStyle Cloud = new()
    {
        Rate = 34, Capacity = 56, Lifetime = (0.9f, 1.6f), Speed = (0.3f, 1.3f), Size = (0.35f, 0.55f), Spread = 180,
        Radius = 0.15f, Gravity = -0.09f, Drag = 1.2f, SizeOverLife = Curve.Linear((0, 0.7f), (0.3f, 1.7f), (1, 2.6f)),
    };

    /// <summary>
    /// Enum.GetValues sorts by value, so an entry's index equals the number of its kind only while
    /// those run from 0 without gaps. Kinds not listed, such as Metal, count as Rubber. Spray has
    /// null for its mark: water keeps none.
    /// </summary>
    public static CarTracesConfig Config { get; } = new()
    {
        Traces =
        [
            new(Cloud with { ColorOverLife = Fading("E4E6EA", 0.42f) }, Lasting("0B0B0C", 0.5f)),
            new(Cloud with { ColorOverLife = Fading("B59B72", 0.5f), Gravity = 0.02f }, Lasting("2B2014", 0.4f)),
            new(Cloud with { ColorOverLife = Fading("DCEBF2", 0.5f), Gravity = 0.5f, Speed = (2, 4), Lifetime = (0.4f, 0.7f) }, null),
        ],
        TraceOfGround = Array.ConvertAll(Enum.GetValues<GroundKind>(), kind => kind switch
        {
            GroundKind.Water => Spray,
            GroundKind.Grass or GroundKind.Earth or GroundKind.Sand or GroundKind.Gravel => Dust,
            _ => Rubber,
        }),
        Flame = new()
        {
            Rate = 90, Duration = 0.15f, Capacity = 12, Lifetime = (0.04f, 0.08f), Speed = (2, 5), Size = (0.07f, 0.14f),
            Spread = 8, Radius = 0.01f, Glow = 6, ColorOverLife = Fading("FF8A2A", 1),
        },
    };

    private static Gradient Fading(string color, float alpha) =>
        new((0, Color.FromHex(color).WithAlpha(alpha)), (1, Color.FromHex(color).WithAlpha(0)));

    /// <summary>
    /// Keeps its full alpha for the first 70% and then fades, where Fading starts to fade at once.
    /// </summary>
    private static Gradient Lasting(string color, float alpha) => new((0, Color.FromHex(color).WithAlpha(alpha)),
        (0.7f, Color.FromHex(color).WithAlpha(alpha)), (1, Color.FromHex(color).WithAlpha(0)));
}
