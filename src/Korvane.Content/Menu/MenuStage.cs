using System.Numerics;
using Korvane.Content.CharacterCustomization;
using Korvane.Content.City;
using Korvane.Content.People.Players;
using Korvane.Content.Scenes;
using Korvane.Game.Meta.CharacterCustomization.Shared.UI;
using Korvane.Plan;
using Quillon;
using Quillon.Audio;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Menu;

/// <summary>What the menu's camera looks at.</summary>
public enum MenuShot
{
    City,
    Person,
}

/// <summary>
/// The city behind the menu: late light over the square and the ferry, seen by a camera that drifts like a gull. When there is somebody
/// to be, they stand on Ferry Square, and the camera comes closer.
/// </summary>
public sealed class MenuStage : Component, IUpdate
{
    private const float Dusk = 0.777f;

    /// <summary>The first picture of the city stops all else for a moment, so the lobby gets its answers before.</summary>
    private const float SecondsForLobby = 1;

    private const float DriftSeconds = 80;
    private const float DetailReach = 260;

    private static readonly Vector3 Above = new(-2851, 17, -1642);
    private static readonly Vector3 Drift = new(5, 1.5f, 7);
    private static readonly Vector2 Square = FerrySquare.Arrival;

    private readonly CityStock _city;
    private Camera? _eye; // null until there is something to see
    private readonly FixedCamera _gull = new() { FieldOfView = 48 };
    private readonly FixedCamera _mirror = new() { FieldOfView = 35, Offset = new(-0.56f, 0, 0) };

    public MenuStage(CityStock city, PlayerWardrobe wardrobe) => (_city, Person) = (city, new StagePerson(wardrobe));

    public StagePerson Person { get; }

    /// <summary>While it is active, its cameras look at the person, part by part.</summary>
    public GameObject Mirror { get; } = MirrorCameras.Build();

    /// <summary>Getting the city takes all processors, so it waits for this.</summary>
    public Task? Prelude { get; init; }

    /// <summary>All that the camera sees has been built.</summary>
    public bool IsComplete { get; private set; }

    public MenuShot Shot
    {
        get;
        set
        {
            field = value;
            Turn();
        }
    }

    public void Update(float delta)
    {
        var angle = Host.Time.Now / DriftSeconds * MathF.Tau;
        _gull.Transform.LocalPosition = Above + Drift * new Vector3(MathF.Sin(angle), MathF.Sin(angle * 2), MathF.Cos(angle));
        _gull.Transform.LocalRotation = Rotations.FromEuler(6, 166 + 3 * MathF.Sin(angle), 0);
        _eye?.LeastHeight = Shot == MenuShot.Person || Mirror.Active ? CustomizationRoomCameraController.Sharpness : 0;
    }

    protected override void OnCreated()
    {
        var sky = Host.Get<RenderWorld>().Sky;
        (sky.Profile, sky.Time, sky.DaySeconds) = (CitySky.Profile, Dusk, 0);
        var eye = new GameObject("Camera");
        eye.Add<AudioListener>();
        eye.Add<MenuSounds>();
        eye.Add(new CameraDirector { BlendSeconds = 1.4f });
        Object.Add(eye);
        Place(_gull, Above, Vector3.UnitZ);
        BuildAsync(eye).Forget();
    }

    private async Task BuildAsync(GameObject eye)
    {
        await (Prelude ?? Task.CompletedTask);
        var (plan, art) = await _city.GetAsync();
        if (IsDestroyed || art is null)
            return;

        await Host.Tasks.RealDelay(SecondsForLobby, Object.LifeToken);
        await Host.Tasks.Until(() => !Host.App.IsBusy, token: Object.LifeToken); // not for somebody who is leaving already
        _eye = eye.Add(new Camera()); // not before, since a picture covers whatever it would draw
        var place = new Vector3(Square.X, plan.Terrain.LandAt(Square) + Terrain.KerbHeight, Square.Y);
        var person = new GameObject("Person") { Transform = { LocalPosition = place, LocalEuler = new(0, -80, 0) } };
        person.Add(Person);
        Object.Add(person);
        AddLamp(place + new Vector3(-2.2f, 4, 1));
        Mirror.Transform.SetPose(place, Rotations.FromEuler(0, -90, 0));
        Place(_mirror, place + new Vector3(-3.9f, 1.2f, 0), new Vector3(1, -0.045f, 0));
        Turn(); // a new camera takes the lead

        var streets = new GameObject("City") { Transform = { LocalPosition = place } };
        var scenery = streets.Add(new CityScenery(art) { Reach = DetailReach });
        var near = new GameObject("Close-ups");
        var closeUps = near.Add(new CityCloseUps(art) { Reach = 100 });
        streets.Add(near);
        Object.Add(streets);
        await Host.Tasks.Until(() => scenery.IsComplete && closeUps.IsComplete, token: Object.LifeToken);
        IsComplete = true;
    }

    /// <summary>White, so that colours are what they are.</summary>
    private void AddLamp(Vector3 place)
    {
        var lamp = new GameObject("Lamp") { Transform = { LocalPosition = place } };
        lamp.Add(new Light { Color = Color.FromHex("FFF1E0"), Intensity = 3.2f, Range = 9, Height = 4 });
        Object.Add(lamp);
    }

    private void Turn()
    {
        if (_mirror.IsOn)
            (Shot == MenuShot.Person ? _mirror : _gull).BringToFront();
    }

    private void Place(FixedCamera camera, Vector3 from, Vector3 forward)
    {
        var view = new GameObject("View");
        view.Transform.SetPose(from, Rotations.Look(Vector3.Normalize(forward)));
        view.Add(camera);
        Object.Add(view);
    }
}
