using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Scenes;
using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Menu;

/// <summary>
/// The city behind the menu: an evening at the harbour, seen by a camera that drifts like a gull. Until it stands, a picture
/// of it does.
/// </summary>
public sealed class MenuStage(CityStock city, Backdrop curtain) : Component, IUpdate
{
    private const float Evening = 0.735f;
    private const float DriftSeconds = 80;
    private const float DetailReach = 260;
    private const float CurtainSeconds = 2;

    private static readonly Vector3 Above = new(-2770, 30, -1790);
    private static readonly Vector3 Drift = new(26, 5, 14);

    private readonly GameObject _view = new("View") { Transform = { LocalPosition = Above } };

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
        var (_, art) = await city.GetAsync();
        if (IsDestroyed || art is null)
            return;

        var streets = new GameObject("City") { Transform = { LocalPosition = Above } };
        var scenery = streets.Add(new CityScenery(art) { Reach = DetailReach });
        Object.Add(streets);
        await Host.Tasks.Until(() => scenery.IsComplete, token: Object.LifeToken);
        curtain.FadeTo(0, CurtainSeconds).OnEnd(curtain.Object.Destroy);
    }
}
