/*
 * Plays one short scene: a gull swoops past the player and flies off with a pie. Update watches
 * the quest node of the meal, remembers when it gets finished and waits for a fit moment; it then
 * fixes the place and direction of the theft. From there _time runs from -Seconds to Seconds with
 * the theft at 0, and Fly places gull and pie by it.
 */
using System.Numerics;
using Korvane.Content.Audio.Effects;
using Korvane.Content.Quests;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Quest;
using Quillon;
using Quillon.Input;
using Quillon.Network;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>The gull that comes for a newcomer's second pie, as soon as they are outdoors and look up from their bag.</summary>
internal sealed class PieThief(Surroundings around, TownAnimals shapes, NetworkClient client) : Component, IUpdate
{
    private const string Meal = $"{Stories.FirstDay}/arrival/pie";
    private const float Speed = 5, Climb = 0.9f, Seconds = 2.6f, BehindDoor = 2.5f; // m/s; metres in the first second; before and after the theft; until the street is seen

    private static readonly Flip Pie = Flip.Of("Stolen pie", 1, 1, static _ =>
    {
        var mesh = new MeshBuilder { Tint = Color.FromHex("E0A24A") };
        mesh.Ellipsoid(new(0, 0.15f, 0.36f), new(0.08f, 0.045f, 0.06f), 4, 8); // in the beak
        return mesh.ToMesh("Stolen pie");
    });

    private Creature? _gull, _pie; // null until they are needed
    private bool _eats, _isDue;
    private float _outdoors; // seconds
    /// <summary>
    /// At Seconds the scene is over, so nothing flies at first.
    /// </summary>
    private float _time = Seconds;
    private Vector3 _theft, _across;

    public void Update(float delta)
    {
        if (_time < Seconds)
        {
            Fly(_time += delta);
            return;
        }

        if (client.LocalPlayer?.Object is not { } player || player.Find<NetworkQuestProvider>() is not { } quests)
            return;

        var state = quests.Nodes.TryGetValue(Meal, out var node) ? node.State : EQuestState.None;
        // Has to come before _eats is renewed: it catches the change from InProgress to Finished.
        // A pie that was finished before this component first looked brings no gull.
        _isDue |= _eats && state == EQuestState.Finished;
        _eats = state == EQuestState.InProgress;
        _outdoors = around.IsIndoors ? 0 : _outdoors + delta;
        // The theft stays due until all of this fits. A host without a CursorRule doesn't hold it
        // up.
        if (!_isDue || _outdoors < BehindDoor || (Host.TryGet<CursorRule>(out var cursor) && cursor.IsFree) || Host.Get<RenderWorld>().MainCamera is not { } eye)
            return;

        var ahead = eye.Transform.Forward;
        // Level and across the view, so the gull crosses in front of the eye. It begins 13 m to
        // one side and 6 m above the place of the theft.
        _across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, ahead));
        (_theft, _time, _isDue) = (player.Transform.Position + _across * 0.5f + Vector3.UnitY * 1.3f, -Seconds, false);
        _gull ??= new(Object, 0, shapes.Gull.Flapping);
        _pie ??= new(Object, 0, Pie);
        Host.Audio?.PlayInstanceOnce(StreetSounds.Gull, _theft);
    }

    private void Fly(float time)
    {
        // A parabola with its lowest point at time 0; the second value is its derivative, so the
        // gull looks where it flies.
        var (place, ahead) = (_theft + _across * (Speed * time) + Vector3.UnitY * (Climb * time * time), _across * Speed + Vector3.UnitY * (2 * Climb * time));
        // The last call comes with time at or past Seconds and hides both. The pie appears after
        // time 0, when it has been taken.
        _gull!.Show(time < Seconds ? shapes.Gull.Flapping : null, place, ahead);
        _pie!.Show(time is > 0 and < Seconds ? Pie : null, place, ahead);
    }
}
