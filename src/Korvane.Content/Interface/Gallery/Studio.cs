/*
 * Builds the stage and the room behind it once, on creation, with the stage one unit in radius,
 * and afterwards only moves and scales them. Fit adapts both to a subject and sets the fog of the
 * host's render world, so it can be called anew for each subject.
 */
using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Interface.Gallery;

/// <summary>A pale round stage with a brass rim, in a room that loses itself in blue dusk. It takes the size of what it shows.</summary>
internal sealed class Studio : Component
{
    private const float Thickness = 0.035f, Reach = 900; // in radii of the stage; in metres

    private readonly GameObject _podium = new("Podium"), _room = new("Room");

    public void Fit(float radius, float viewerDistance)
    {
        _podium.Transform.LocalScale = new Vector3(radius);
        // The stage's top stays at height zero while its underside sinks with the scale, so the
        // floor has to follow: radius 2 puts it at -0.07.
        _room.Transform.LocalPosition = new Vector3(0, -Thickness * radius, 0);
        // Radius 1 seen from 4 gives fog that starts at 4.8 and is full at 9.
        var fog = Host.Get<RenderWorld>().Fog;
        (fog.Kind, fog.Color) = (FogKind.Linear, Color.FromHex("16222E"));
        (fog.Start, fog.End) = (viewerDistance + radius * 0.8f, viewerDistance * 1.5f + radius * 3);
    }

    protected override void OnCreated()
    {
        var (podium, room) = (new MeshBuilder(), new MeshBuilder());
        podium.Cylinder(new(0, -Thickness, 0), Vector3.Zero, 1, 1, sides: 96);
        // What is added from here on takes the second material, the brass.
        podium.Slot = 1;
        podium.Cylinder(new(0, -Thickness, 0), new(0, -Thickness / 5, 0), 1.02f, 1.02f, sides: 96);
        _podium.Add(new MeshRenderer(podium.ToMesh("Podium"), new Material("Stage") { BaseColor = Color.FromHex("C9BCA8"), Smoothness = 0.1f },
            new Material("Brass") { BaseColor = Color.FromHex("F0A84A"), Smoothness = 0.6f }));

        room.Box(new(-Reach, -1, -Reach), new(Reach, 0, Reach));
        room.Box(new(-Reach, 0, Reach), new(Reach, Reach, Reach + 1));
        _room.Add(new MeshRenderer(room.ToMesh("Room"), new Material("Floor") { BaseColor = Color.FromHex("2A3F4E"), Smoothness = 0 }) { CastsShadow = false });
        Object.Add(_podium);
        Object.Add(_room);
    }
}
