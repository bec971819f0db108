using Quillon.Messaging;
using Quillon.Rendering;

namespace Korvane.Game.Meta.CharacterCustomization.Shared.UI;

/// <summary>
/// Leads the eye in a room in which people change their looks: to whatever is being changed, and aside while a colour is
/// picked. Narrow windows show the same width as broad ones, and the marks of triggers are out of the picture.
/// </summary>
public sealed class CustomizationRoomCameraController : Component, IUpdate
{
    private const int ActiveCameraPriority = 10;
    private const float MinFieldOfView = 1, MaxFieldOfView = 179, ReferenceAspect = 16 / 9f, BlendSeconds = 0.2f;

    /// <summary>See <see cref="Camera.LeastHeight"/>. Eyes and lips are only a few pixels high, and everybody looks at them.</summary>
    public const int Sharpness = 900;

    private readonly Dictionary<VirtualCamera, (float FieldOfView, Vector3 Offset)> _authored = [];
    private IDisposable[] _subscriptions = [];
    private VirtualCamera? _current; // null before the first choice
    private Vector2 _lastScreenSize;
    private CameraDirector? _director; // null until the room is seen
    private float _directorsBlend;
    private float _panelShare = 1; // of a narrow window the panel beside the person takes more
    private bool _isPicking;

    public required IReadOnlyDictionary<EGeometry, VirtualCamera> Cameras { get; init; }

    /// <summary>For whatever has no camera of its own.</summary>
    public required VirtualCamera DefaultCamera { get; init; }

    /// <summary>Metres to the right.</summary>
    public float ColorPickerOffset { get; init; } = 0.25f;

    public void Construct(ISubscriber<CategoryShopMessage> categories, ISubscriber<ChangeColorSelectorMessage> selectors)
    {
        Unsubscribe();
        _subscriptions =
        [
            categories.Subscribe(message => Choose(Cameras.GetValueOrDefault(message.Geometry, DefaultCamera))),
            selectors.Subscribe(message => StepAside(message.State)),
        ];
    }

    public void Update(float delta)
    {
        // Again and again, since the room of the last visit may leave after this one has come.
        if (_director?.Object.Find<Camera>() is { } camera)
            (camera.Layers, camera.LeastHeight) = (camera.Layers & ~LayerMask.Of(Layers.Trigger), Sharpness);
        if (Host.Get<RenderWorld>().ScreenSize is var size && size != _lastScreenSize)
            Fit(_lastScreenSize = size);
    }

    /// <summary>
    /// The vertical angle at which a window of this shape shows as much from left to right as the usual one does, or as much from
    /// top to bottom if it is broader: nobody loses their head there.
    /// </summary>
    public static float FitFieldOfView(float fieldOfView, float aspect) => Math.Clamp(
        float.RadiansToDegrees(2 * MathF.Atan(MathF.Tan(float.DegreesToRadians(fieldOfView) / 2) * Narrowness(aspect))), MinFieldOfView, MaxFieldOfView);

    protected override void OnEnabled()
    {
        foreach (var camera in Cameras.Values.Append(DefaultCamera))
            _authored.TryAdd(camera, (camera.FieldOfView, camera.Offset));
        _director = Host.Scenes.Find<CameraDirector>();
        if (_director is not null)
            (_directorsBlend, _director.BlendSeconds) = (_director.BlendSeconds, BlendSeconds);
        Update(0);
        Choose(_current ?? DefaultCamera);
        _director?.Cut();
    }

    protected override void OnDisabled()
    {
        if (_director is not { IsDestroyed: false } director)
            return;

        director.BlendSeconds = _directorsBlend;
        if (director.Object.Find<Camera>() is { } camera)
            (camera.Layers, camera.LeastHeight) = (camera.Layers | LayerMask.Of(Layers.Trigger), 0);
        director.Cut();
    }

    protected override void OnDestroyed() => Unsubscribe();

    private void Unsubscribe()
    {
        foreach (var subscription in _subscriptions)
            subscription.Dispose();
    }

    private static float Narrowness(float aspect) => Math.Max(ReferenceAspect / aspect, 1);

    private void Choose(VirtualCamera chosen)
    {
        _current = chosen;
        foreach (var camera in _authored.Keys)
            camera.Priority = camera == chosen ? ActiveCameraPriority : 0;
    }

    private void StepAside(bool isPicking)
    {
        _isPicking = isPicking;
        foreach (var (camera, authored) in _authored)
            camera.Offset = authored.Offset * _panelShare + (isPicking ? new Vector3(ColorPickerOffset, 0, 0) : default);
    }

    private void Fit(Vector2 screen)
    {
        if (screen.X < 1 || screen.Y < 1)
            return;

        var aspect = screen.X / screen.Y;
        foreach (var (camera, authored) in _authored)
            camera.FieldOfView = FitFieldOfView(authored.FieldOfView, aspect);
        _panelShare = Narrowness(aspect);
        StepAside(_isPicking);
    }
}
