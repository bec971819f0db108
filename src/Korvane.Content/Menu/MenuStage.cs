using System.Numerics;
using Korvane.Content.City;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Menu;

/// <summary>
/// The city behind the menu: an evening at the harbour, seen by a camera that drifts like a gull. Whoever the player is
/// about to be stands on Ferry Square, and the camera comes closer.
/// </summary>
public sealed class MenuStage(CityLibrary city) : Component, IUpdate
{
    private const float Evening = 0.735f;
    private const float DriftSeconds = 80;
    private const float DetailReach = 260;

    private static readonly Vector3 Above = new(-2770, 30, -1790);
    private static readonly Vector3 Drift = new(26, 5, 14);

    private readonly GameObject _view = new("View") { Transform = { LocalPosition = Above } };

    /// <summary>The whole city stands; until then there is only the sky.</summary>
    public bool IsComplete { get; private set; }

    public void Update(float delta)
    {
        var angle = Host.Time.Now / DriftSeconds * MathF.Tau;
        _view.Transform.LocalPosition = Above + Drift * new Vector3(MathF.Sin(angle), MathF.Sin(angle * 2), MathF.Cos(angle));
        _view.Transform.LocalRotation = Rotations.FromEuler(3, -62 + 5 * MathF.Sin(angle), 0);
    }

    protected override void OnCreated()
    {
        var sky = Host.Get<RenderWorld>().Sky;
        (sky.Profile, sky.Time, sky.DaySeconds) = (CitySky.Profile, Evening, 0);
        _view.Add(new FixedCamera { FieldOfView = 48 });
        Object.Add(_view);
        var eye = new GameObject("Camera");
        eye.Add<Camera>();
        eye.Add(new CameraDirector { BlendSeconds = 1.6f });
        Object.Add(eye);
        BuildCity().Forget();
    }

    private async Task BuildCity()
    {
        var art = await city.GetArtAsync();
        if (IsDestroyed)
            return;

        var streets = new GameObject("City") { Transform = { LocalPosition = Above } };
        var scenery = streets.Add(new CityScenery(art) { Reach = DetailReach });
        Object.Add(streets);
        await Host.Tasks.Until(() => scenery.IsComplete, token: Object.LifeToken);
        IsComplete = true;
    }
}
