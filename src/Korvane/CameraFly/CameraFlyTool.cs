/*
 * Steers a film camera by keyboard, mouse and a debug window, while a CameraFlyDirector keeps the
 * saved views, the playback and the recording. AddTo puts both on one object in the persistent
 * scene. Key callbacks registered in the constructor call the director at once, whereas flying,
 * the window and the cursor are dealt with in Update, once a frame. Update reads the director's
 * state anew each time, so it doesn't matter whether a key or a button changed it.
 */
using System.Numerics;
using Quillon;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.CameraFly;

/// <summary>Keys and window of the film camera. With Alt held: U flies, 1 to 9 save a view, P plays them, O stops, L eases, I shows the window.</summary>
internal sealed class CameraFlyTool : Component, IUpdate
{
    private const float MetresPerSecond = 10, ShiftMultiplier = 2.5f, DegreesPerPixel = 0.2f, Near = 0.3f;

    /// <summary>
    /// ChangeKeyframe counts on this order: Save at even places, Clear at odd ones, slots rising,
    /// and rows of equal length.
    /// </summary>
    private static readonly string[][] Keyframes =
    [
        ["Save 1", "Clear 1", "Save 2", "Clear 2", "Save 3", "Clear 3"],
        ["Save 4", "Clear 4", "Save 5", "Clear 5", "Save 6", "Clear 6"],
        ["Save 7", "Clear 7", "Save 8", "Clear 8", "Save 9", "Clear 9"],
    ];

    private readonly CameraFlyDirector _director;
    private readonly InputState _keys;
    private readonly DebugWindow _window = new("CameraFly");
    private readonly Canvas _sign = new() { Order = 91, Visible = false }; // over everything but in no film
    private IDisposable? _cursor; // held while the window can be clicked
    private float _pitch, _yaw;
    /// <summary>
    /// Whether Fly ran in the frame before; if not, it first has to take over the camera's angles.
    /// </summary>
    private bool _wasFlying;

    private CameraFlyTool(Host host, CameraFlyDirector director)
    {
        var input = host.Get<InputSystem>();
        (_director, _keys) = (director, input.State);
        (_window.Panel.Width, _window.Visible) = (440, false);
        _sign.Add(new Label { Text = "● REC", Color = Color.FromHex("FF3B30"), Role = TextRole.Strong, Place = Place.Top(20) });
        host.Scenes.Persistent.Add(_window);
        host.Scenes.Persistent.Add(_sign);

        var map = input.AddMap("CameraFly");
        On("u", () =>
        {
            director.ToggleFlyView();
            _window.Visible = director.IsFlying;
        });
        On("i", () => _window.Visible = !_window.Visible);
        On("l", director.ToggleInterpolationMode);
        On("p", director.PlayAllSequence);
        On("o", director.Stop);
        for (var slot = 1; slot <= CameraFlyDirector.Slots; slot++)
        {
            // The callbacks would share the loop's own variable and all save one past the last
            // slot, so each gets a copy.
            var own = slot;
            On($"{slot}", () => director.SaveKeyframe(own));
        }

        map.Enabled = true;

        // Alt is looked at when the key is pressed, not when it is bound, so the key alone does
        // nothing.
        void On(string key, Action act) => map.Add(key, InputKind.Press, $"keyboard/{key}")[key].Performed += _ =>
        {
            if (IsDown("leftAlt"))
                act();
        };
    }

    /// <param name="encoder">See <see cref="CameraFlyDirector"/>.</param>
    public static void AddTo(Host host, string encoder)
    {
        var tool = new GameObject("Film camera tool");
        var director = tool.Add(new CameraFlyDirector(tool, encoder));
        tool.Add(new CameraFlyTool(host, director));
        host.Scenes.Persistent.Add(tool);
    }

    public void Update(float delta)
    {
        _sign.Visible = _director.IsRecording;
        if (_window.Visible)
            ShowWindow();
        // While views play, keys and mouse leave the camera alone. Afterwards _wasFlying is false,
        // and Fly goes on from where the playback left it.
        var isFlying = _director is { IsFlying: true, IsPlaying: false };
        if (isFlying)
            Fly(delta);
        _wasFlying = isFlying;
        // Holding the right button ends the hold on the cursor, since the mouse then turns the
        // view.
        FreeCursor(_director.IsFlying && _window.Visible && !IsLooking);
    }

    protected override void OnDestroying() => FreeCursor(false);

    private bool IsLooking => _keys.Control("mouse/right").IsPressed;

    private bool IsDown(string key) => _keys.Control($"keyboard/{key}").IsPressed;

    /// <summary>
    /// 1, -1 or 0; both keys together cancel out.
    /// </summary>
    private int Axis(string positive, string negative) => (IsDown(positive) ? 1 : 0) - (IsDown(negative) ? 1 : 0);

    /// <summary>
    /// Called every frame, but acts only on a change. Without a CursorRule nothing is held, and the
    /// next frame tries again.
    /// </summary>
    private void FreeCursor(bool isFree)
    {
        if (isFree == _cursor is not null)
            return;

        _cursor?.Dispose();
        _cursor = isFree && Host.TryGet<CursorRule>(out var rule) ? rule.Hold() : null;
    }

    private void Fly(float delta)
    {
        // An angle of 350 degrees becomes -10 before the clamp, which would otherwise make it 90
        // and throw the view upwards.
        if (!_wasFlying) // goes on from where it looks by now
            (_pitch, _yaw) = (Math.Clamp(MathF.IEEERemainder(Transform.Euler.X, 360), -90, 90), Transform.Euler.Y);
        var way = new Vector3(Axis("d", "a"), Axis("e", "q"), Axis("w", "s"));
        // Normalizing a zero vector would give NaN. With W and D the way is (0.71, 0, 0.71), so a
        // diagonal is no faster; the rotation turns it from the camera's axes into the world's.
        if (way != Vector3.Zero && !IsDown("leftAlt"))
            Transform.Position = Surface(Transform.Position
                + Vector3.Transform(Vector3.Normalize(way), Transform.Rotation) * (MetresPerSecond * (IsDown("leftShift") ? ShiftMultiplier : 1) * delta));
        if (!IsLooking)
            return;

        // Already the distance of this frame, so not multiplied by delta: 100 pixels turn the view
        // by 20 degrees.
        var moved = _keys.Control("mouse/delta").Value;
        (_pitch, _yaw) = (Math.Clamp(_pitch - moved.Y * DegreesPerPixel, -90, 90), _yaw + moved.X * DegreesPerPixel);
        Transform.Euler = new(_pitch, _yaw, 0);
    }

    /// <summary>It dives neither into the ground nor into water.</summary>
    private Vector3 Surface(Vector3 place)
    {
        if (!Host.TryGet<ICameraObstacles>(out var obstacles))
            return place;

        // Ground comes first because the water level is asked for at the corrected place. With
        // water at 2, Y ends up at 2.3 or more.
        place = obstacles.OutOfGround(place, Near);
        return place with { Y = Math.Max(place.Y, obstacles.WaterLevelAt(place) + Near) };
    }

    private void ShowWindow()
    {
        _window.Begin();
        _window.Text($"Interpolation: {_director.Mode}");
        if (_window.Button("Toggle Linear/Smooth"))
            _director.ToggleInterpolationMode();
        _director.Speed = _window.Slider("Speed, units/s", _director.Speed, 0.1f, 50);
        _window.Text($"A: {_director.SlotA}   B: {_director.SlotB}");
        // The index of the clicked button. Any other value falls to 0 below, which leaves both
        // slots as they are.
        var step = _window.Buttons("A -", "A +", "B -", "B +");
        _director.SlotA += step switch { 0 => -1, 1 => 1, _ => 0 };
        _director.SlotB += step switch { 2 => -1, 3 => 1, _ => 0 };
        if (_window.Button("Play A -> B"))
            _director.PlayAtoB();
        if (_window.Button("Play Sequence (All Saved)"))
            _director.PlayAllSequence();
        if (_window.Button("Stop"))
            _director.Stop();
        _director.AutoRecord = _window.Toggle("Auto Record on Play", _director.AutoRecord);
        ShowRecording(_window.Buttons("Start Rec", "Stop Rec"));
        _window.Text("Keyframes (Save / Clear):");
        for (var row = 0; row < Keyframes.Length; row++)
            ChangeKeyframe(row * Keyframes[row].Length, _window.Buttons(Keyframes[row]));
    }

    private void ShowRecording(int clicked)
    {
        if (clicked == 0)
            _director.StartRecording();
        else if (clicked == 1)
            _director.StopRecording();
    }

    /// <param name="before">Buttons in the rows above; each slot has two.</param>
    private void ChangeKeyframe(int before, int clicked)
    {
        if (clicked < 0)
            return;

        // The fourth button of the second row: (6 + 3) / 2 + 1 = 5, and 3 is odd, so slot 5 is
        // cleared.
        var slot = (before + clicked) / 2 + 1;
        if (clicked % 2 == 0)
            _director.SaveKeyframe(slot);
        else
            _director.ClearKeyframe(slot);
    }
}
