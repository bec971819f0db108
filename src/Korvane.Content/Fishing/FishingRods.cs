using System.Numerics;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Korvane.Game.Core.Fishing.System;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Fishing;

/// <summary>A rod in the hand, with the line that flies from it.</summary>
internal sealed class FishingRods(HandItems items)
{
    private const int Item = 501, Pieces = 12;
    private const float LineWidth = 0.7f, Sag = 4; // centimetres on each metre of line

    private static readonly Vector3 Tip = new(0, 0.177f, 1.8f); // in the model of the rod

    private readonly Material[] _materials = ItemMaterials.Create();
    private Mesh? _float, _ripple, _line; // made when the first one fishes

    public GameObject Build()
    {
        var (rod, tip, bobber, ripple, line) = (items.Build(Item), new GameObject("Tip"), new GameObject("Float"), new GameObject("Ripple"), new GameObject("Line"));
        tip.Transform.LocalPosition = Tip;
        bobber.Add(new MeshRenderer(_float ??= Draw(DrawFloat), _materials) { DrawDistance = 60 });
        ripple.Add(new MeshRenderer(_ripple ??= Draw(DrawRipple), _materials) { CastsShadow = false, DrawDistance = 60 });
        line.Add(new MeshRenderer(_line ??= Draw(DrawLine), _materials) { CastsShadow = false, DrawDistance = 60 });
        foreach (var part in (GameObject[])[tip, bobber, ripple, line])
            rod.Add(part);
        rod.Add(new FishingLine { Tip = tip.Transform, Float = bobber, Ripple = ripple, Line = line });
        return rod;
    }

    private static Mesh Draw(Action<Modeller> draw)
    {
        var modeller = new Modeller();
        draw(modeller);
        return modeller.ToMesh("Fishing line");
    }

    /// <summary>Much larger than a real one, so that it is seen from the shore.</summary>
    private static void DrawFloat(Modeller m) => m.In("E5301F", Finish.Gloss).At().Ball(0, 12, 0, 13, sides: 14)
        .In("F6F4EC", Finish.Gloss).Turned(14, (0, -3), (10, 0), (13.3f, 10), (13.3f, 12), (0, 12)).In("FFC94A", Finish.Gloss).Tube(2.2f, 6, (0, 24, 0), (0, 46, 0));

    private static void DrawRipple(Modeller m) => m.In("F6F4EC").At().Turned(24, (30, 0), (32, 1), (34, 0)).Turned(24, (52, 0), (53.2f, 0.8f), (54.4f, 0));

    /// <summary>One metre to z. It hangs through a little.</summary>
    private static void DrawLine(Modeller m)
    {
        m.In("F3F1EA").At();
        for (var i = 0; i < Pieces; i++)
            m.Tube(LineWidth, 3, At(i), At(i + 1));

        static (float, float, float) At(int piece)
        {
            var share = (float)piece / Pieces;
            return (0, -Sag * 4 * share * (1 - share), share * 100);
        }
    }
}
