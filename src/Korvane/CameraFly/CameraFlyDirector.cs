/*
 * Flies a second camera through saved views and can record the way as a film. Entering the fly
 * view copies the player's camera and switches it, its views and its input off; leaving gives them
 * back. A path starts in Play, which hands its first segment to Begin; Update then moves the
 * camera through Travel, which calls Begin again at each view until the last one calls Stop.
 * Flying, playing and recording are separate states, so leaving the fly view ends neither a path
 * nor a film.
 */
using System.Numerics;
using Korvane.Game.Infrastructure;
using Quillon;
using Quillon.Audio;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.CameraFly;

internal enum FlyInterpolationMode
{
    /// <summary>
    /// The share of time is the share of the way, so the pace within a segment is even.
    /// </summary>
    Linear = 0,
    /// <summary>
    /// Eases each segment by itself, not the path as a whole.
    /// </summary>
    Smooth = 1,
}

/// <summary>A second camera for films of the city: it is flown by hand, remembers nine views, and travels from one to the next.</summary>
internal sealed class CameraFlyDirector : Component, IUpdate
{
    public const int Slots = 9;

    /// <summary>
    /// Both keep divisions sound: Speed divides the distance in Begin, and the duration divides the
    /// time in Travel.
    /// </summary>
    private const float LeastSpeed = 0.01f, LeastSeconds = 0.01f;

    private readonly FlyKeyframe?[] _keyframes = new FlyKeyframe?[Slots]; // null where nothing is saved
    private readonly Camera _camera;
    private readonly AudioListener _ears;
    private readonly FlyCamFFmpegRecorder _recorder;
    private Camera? _playerCamera; // null while the player looks
    private TogglePlayerViewsService _views = null!; // comes when the player's camera is left
    private FlyKeyframe[] _path = []; // empty while nothing plays
    private int _segment;
    private float _time, _duration; // seconds in the present segment

    /// <param name="encoder">A program that makes films of raw pictures. Only who records notices its absence.</param>
    public CameraFlyDirector(GameObject tool, string encoder)
    {
        (_camera, _ears) = (tool.Add<Camera>(), tool.Add<AudioListener>());
        (_camera.Enabled, _ears.Enabled) = (false, false);
        _recorder = new(encoder, _camera);
    }

    public FlyInterpolationMode Mode { get; set; } = FlyInterpolationMode.Smooth;

    /// <summary>Metres a second along a path.</summary>
    public float Speed { get; set => field = Math.Max(value, LeastSpeed); } = 5;

    public int SlotA { get; set => field = Math.Clamp(value, 1, Slots); } = 1;
    public int SlotB { get; set => field = Math.Clamp(value, 1, Slots); } = 2;

    /// <summary>Each path becomes a film.</summary>
    public bool AutoRecord { get; set; } = true;

    public bool IsFlying => _playerCamera is not null;
    public bool IsPlaying => _path.Length > 0;
    public bool IsRecording => _recorder.IsRecording;

    /// <summary>Nothing happens where nobody plays, as in the menu.</summary>
    public void ToggleFlyView()
    {
        if (IsFlying)
            LeaveFlyView();
        else if (Host.Get<RenderWorld>().MainCamera is { } player && Host.Scopes.Newest.TryResolve(out _views))
            EnterFlyView(player);
    }

    public void ToggleInterpolationMode() => Mode = Mode == FlyInterpolationMode.Smooth ? FlyInterpolationMode.Linear : FlyInterpolationMode.Smooth;

    /// <summary>
    /// Slots count from 1 to 9 and the array from 0; any other number throws. An earlier view in
    /// the slot is replaced.
    /// </summary>
    public void SaveKeyframe(int slot)
    {
        _keyframes[slot - 1] = new(Transform.Position, Transform.Rotation, _camera.FieldOfView);
        Log.Message($"[CameraFly] Saved keyframe {slot}");
    }

    public void ClearKeyframe(int slot)
    {
        _keyframes[slot - 1] = null;
        Log.Message($"[CameraFly] Cleared keyframe {slot}");
    }

    /// <summary>Through all saved views between the two, in that direction.</summary>
    public void PlayAtoB()
    {
        // The end of a range is exclusive, so only the lower slot loses one: from 5 to 2 takes
        // indices 1 to 4, which are slots 2 to 5, and reverses them. Empty slots are passed over.
        var (first, last) = (Math.Min(SlotA, SlotB) - 1, Math.Max(SlotA, SlotB));
        var between = _keyframes[first..last].OfType<FlyKeyframe>();
        if (SlotA == SlotB)
            Log.Warning("[CameraFly] A == B");
        else
            Play([.. SlotA < SlotB ? between : between.Reverse()], "[CameraFly] Not enough points for path A->B");
    }

    public void PlayAllSequence() => Play([.. _keyframes.OfType<FlyKeyframe>()], "[CameraFly] Need at least 2 saved keyframes for sequence.");

    /// <summary>
    /// Ends a path early, and is also how Begin finishes one. Without AutoRecord a film that was
    /// started by hand runs on; with it, that ends here too.
    /// </summary>
    public void Stop()
    {
        _path = [];
        if (AutoRecord)
            StopRecording();
        Log.Message("[CameraFly] Stop");
    }

    public void StartRecording() => _recorder.Start(Path.Combine(Host.Options.DataFolder, "Recordings"));

    public void StopRecording() => _recorder.Stop();

    public void Update(float delta)
    {
        // Comes first, while the path and the recorder still run on below.
        if (_playerCamera is { IsDestroyed: true })
            LeaveFlyView(); // the city has gone, and the menu needs its keys
        if (IsPlaying)
            Travel(delta);
        // Called in each update, recording or not, and after the camera has moved. It gets
        // unscaled time, while the path goes by the delta handed in.
        _recorder.Update(Host.Time.UnscaledDelta);
    }

    protected override void OnDestroying()
    {
        // Without this the player's camera and input would stay off once the tool is gone. The
        // film ends whatever AutoRecord says.
        LeaveFlyView();
        StopRecording();
    }

    private void EnterFlyView(Camera player)
    {
        // Starting from the player's pose, field of view and far distance keeps the picture from
        // jumping.
        Transform.SetPose(player.Transform.Position, player.Transform.Rotation);
        (_playerCamera, _camera.FieldOfView, _camera.Far) = (player, player.FieldOfView, player.Far);
        (player.Enabled, _camera.Enabled, _ears.Enabled) = (false, true, true);
        _views.ToggleInput(false);
        _views.ToggleViews(false);
    }

    private void LeaveFlyView()
    {
        if (_playerCamera is not { } player)
            return;

        // Set first, so that IsFlying is false from here on and a second call returns at once.
        _playerCamera = null;
        (_camera.Enabled, _ears.Enabled) = (false, false);
        // A destroyed camera has no view to give back, but the input is released in either case.
        if (!player.IsDestroyed)
        {
            player.Enabled = true;
            _views.ToggleViews(true);
        }

        _views.ToggleInput(true);
    }

    private void Play(FlyKeyframe[] stops, string tooFew)
    {
        // Returns before anything is touched, so a path that already plays goes on.
        if (stops.Length < 2)
        {
            Log.Warning(tooFew);
            return;
        }

        // The array is a copy of unchanging views, so saving or clearing a slot doesn't alter a
        // path under way.
        _path = stops;
        if (AutoRecord)
            StartRecording();
        Show(stops[0]);
        Begin(0);
    }

    private void Begin(int segment)
    {
        (_segment, _time) = (segment, 0);
        // Three views make segments 0 and 1, so reaching 2 means the last view has been shown.
        if (segment == _path.Length - 1)
        {
            Stop();
            return;
        }

        // Fixed for the whole segment, so a new Speed counts from the next one: 50 m at 5 m/s take
        // 10 s. Two views at one place take 0.01 s, even if they look different ways.
        _duration = Math.Max(Vector3.Distance(_path[segment].Position, _path[segment + 1].Position) / Speed, LeastSeconds);
        Log.Message($"[CameraFly] Segment {segment + 1} of {_path.Length - 1}, duration {_duration:0.00}s");
    }

    private void Travel(float delta)
    {
        _time += delta;
        // Held at 1, so a long frame ends exactly on the view. Time left over isn't carried into
        // the next segment.
        var share = Math.Clamp(_time / _duration, 0, 1);
        Show(FlyKeyframe.Between(_path[_segment], _path[_segment + 1], Mode == FlyInterpolationMode.Smooth ? Smooth.Ease(share) : share));
        // Stays last, because Begin may empty the path through Stop.
        if (share >= 1)
            Begin(_segment + 1);
    }

    private void Show(FlyKeyframe view)
    {
        Transform.SetPose(view.Position, view.Rotation);
        _camera.FieldOfView = view.FieldOfView;
    }

    private sealed record FlyKeyframe(Vector3 Position, Quaternion Rotation, float FieldOfView)
    {
        /// <summary>
        /// Slerp turns at an even rate along the arc and keeps the rotation a unit quaternion.
        /// </summary>
        public static FlyKeyframe Between(FlyKeyframe from, FlyKeyframe to, float share) => new(
            Vector3.Lerp(from.Position, to.Position, share), Quaternion.Slerp(from.Rotation, to.Rotation, share), float.Lerp(from.FieldOfView, to.FieldOfView, share));
    }
}
