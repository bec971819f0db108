using System.Numerics;
using Korvane.Game.UI.Tools;
using Quillon;
using Quillon.Interface;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Interface.Gallery;

/// <summary>Something on the stage of a <see cref="Showroom"/>.</summary>
/// <param name="Prepare">Runs on a worker; what it gives puts the object together on the host's thread.</param>
internal sealed record Exhibit(Choice Name, Func<Func<GameObject>> Prepare)
{
    public Choice Note { get; init; }
}

/// <summary>A list on the left, and what is chosen in it on a turntable. Dragging turns it, the wheel comes nearer.</summary>
internal sealed class Showroom : Canvas
{
    private const float ListWidth = 260, FieldOfView = 28, DegreesPerPixel = 0.4f, Air = 0.15f;

    private readonly GameObject _stage = new("Stage");
    private readonly Studio _studio = new();
    private readonly OrbitCamera _orbit = new() { FieldOfView = FieldOfView, Height = 0, Damping = 0 };
    private readonly Label _name = new() { Role = TextRole.Title }, _note = new() { Role = TextRole.Caption, Wraps = true };
    private readonly LoadingCircle _loading = new(40);
    private readonly Slider _turn = new(0, 360);
    private readonly Column _list = new(gap: 2);
    private readonly Exhibit _first;
    private Exhibit? _wanted;
    private float _radius = 1; // of the stage
    private GameObject? _shown; // null while the stage is empty

    /// <param name="yaw">Degrees by which things are turned at first.</param>
    public Showroom(string titleKey, float yaw, IReadOnlyList<Exhibit> exhibits, params Widget[] controls)
    {
        (FreesCursor, _first, _turn.Value) = (true, exhibits[0], yaw);
        _turn.Changed += degrees => _shown?.Transform.LocalEuler = new Vector3(0, degrees, 0);
        On(PointerKind.Drag, data => _turn.Value = 180 + Smooth.DeltaAngle(180, _turn.Value - data.Delta.X * DegreesPerPixel));
        On(PointerKind.Scroll, data => Zoom(MathF.Pow(0.9f, data.Delta.Y)));
        _list.Add(exhibits.Select(exhibit => new ChoiceButton(exhibit.Name, () => ShowAsync(exhibit).Forget())));
        Add(new Column(gap: 12, padding: 14) { new Label(titleKey, TextRole.Title), new ScrollView { FadeEdges = 16 }.Also(view => view.Add(_list)).Growing() }
            .Painted(Surfaces.Glass).Sized(ListWidth).At(Place.LeftEdge(16)));
        Add(new Row(gap: 20, padding: new Edges(18, 12)) { new Column(gap: 2) { _name, _note }.Growing(), controls, _turn.Sized(160, 24) }
            .Painted(Surfaces.Glass).At(Place.BottomEdge(new Edges(ListWidth + 32, 0, 16, 16))));
        Add(_loading.At(Place.Center(ListWidth / 2)));
    }

    public event Action<GameObject>? ExhibitShown;

    public bool IsLoading => _loading.Visible;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var (eye, middle) = (new GameObject("Eye"), new GameObject("Middle"));
        eye.Add(new Camera { Near = 0.03f });
        eye.Add<CameraDirector>();
        eye.Add(_orbit).Target = middle.Transform;
        _stage.Add(_studio);
        _stage.Add(eye);
        _stage.Add(middle);
        Object.Scene!.Add(_stage);
        _list.OfType<ChoiceButton>().First().Mark();
        ShowAsync(_first).Forget();
    }

    protected override void OnDestroyed() => _stage.Destroy();

    private async Task ShowAsync(Exhibit exhibit)
    {
        (_wanted, _loading.Visible) = (exhibit, true);
        exhibit.Name.ShowOn(_name);
        exhibit.Note.ShowOn(_note);
        _note.Visible = exhibit.Note != default;
        var build = await Host.Tasks.Run(exhibit.Prepare);
        if (_wanted != exhibit || IsDestroyed)
            return;

        _shown?.Destroy();
        _stage.Add(_shown = build());
        var bounds = Renderer.BoundsOf(_shown);
        _shown.Transform.LocalEuler = new Vector3(0, _turn.Value, 0);
        _orbit.Target!.Position = new Vector3(0, bounds.Center.Y, 0);
        var width = new Vector2(bounds.Size.X, bounds.Size.Z).Length();
        _radius = Math.Max(width * 0.54f, bounds.Size.Y * 0.4f) + Air / 4;
        var frame = Math.Max(bounds.Size.Y * 1.6f, width * 0.88f) + Air; // metres from the lower to the upper edge of the picture
        _orbit.Distance = frame / 2 / MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
        _orbit.Pitch = bounds.Size.Z > bounds.Size.Y * 4 ? 32 : 12; // what lies flat is seen from above
        Zoom(1);
        _loading.Visible = false;
        ExhibitShown?.Invoke(_shown);
    }

    /// <summary>The middle of the picture is that of the room beside the list and above the name.</summary>
    private void Zoom(float factor)
    {
        _orbit.Distance = Math.Clamp(_orbit.Distance * factor, 0.15f, 150);
        _orbit.Offset = new Vector3(-0.095f, -0.025f, 0) * _orbit.Distance;
        _studio.Fit(_radius, _orbit.Distance);
    }
}
