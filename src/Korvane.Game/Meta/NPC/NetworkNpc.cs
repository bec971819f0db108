using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon.Animation;
using Quillon.Maths;
using Quillon.Network;

namespace Korvane.Game.Meta.NPC;

/// <summary>Somebody who stands in the city and does business.</summary>
public sealed partial class NetworkNpc : NetworkComponent, ILabeled
{
    private const float TurnSeconds = 0.3f;
    private const float EyeShare = 0.7f; // of their turn
    private const float Farthest = 100; // degrees: further round, the eye would see them from the side

    private NpcService? _npcs; // both are null where nobody looks
    private IFactory? _factory;
    private GameObject? _skin;
    private int _skinRequest;

    [SyncVar] public partial uint Id { get; private set; }
    [SyncVar(nameof(OnSkinChanged))] public partial string SkinId { get; private set; } = "";
    [SyncVar] public partial string NameLocalizeKey { get; private set; } = "";

    /// <summary>Known to the server only.</summary>
    public EDimensionType Dimension { get; set; }

    /// <summary>From here a talk is seen: before the face, and turned to it. Its parent turns about them.</summary>
    public Transform CameraPoint { get => field ?? Transform; set; }

    /// <summary>Where they look while they talk.</summary>
    public Vector3? Interest { get; private set; }

    /// <summary>Looks round from the chair only.</summary>
    public bool IsSeated { get; set; }

    string ILabeled.LabelLocalizeKey => NameLocalizeKey;
    IReadOnlyList<string> ILabeled.LabelParams => [];
    bool ILabeled.IsLabelParamsLocalized => false;

    public void Construct(NpcService npcs, IFactory factory) => (_npcs, _factory) = (npcs, factory);

    [ServerOnly] public partial void SetData(uint id, string nameLocalizeKey, string skinId);
    [ServerOnly] public partial void SetDimension(EDimensionType dimension, uint id);

    /// <summary>
    /// Here only, to whoever talks to them; null is back again. The eye doesn't come round all the way: it has room where
    /// they look by themselves, and may have a wall behind them.
    /// </summary>
    internal void TurnTo(Vector3? place)
    {
        if (_skin is null || IsDestroyed)
            return;
        if (IsSeated)
        {
            Interest = place is null ? null : CameraPoint.Position;
            return;
        }

        var way = place is { } other ? Transform.ToLocalPoint(other) : Vector3.UnitZ;
        var angle = Math.Clamp(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), -Farthest, Farthest);
        _skin.Transform.TurnLocalTo(Rotations.FromEuler(0, angle, 0), TurnSeconds);
        CameraPoint.Object.Parent?.Transform.LocalRotation = Rotations.FromEuler(0, angle * EyeShare, 0);
        Interest = place is null ? null : CameraPoint.Position;
    }

    protected override void OnStartClient()
    {
        if (_npcs is null && Object.Find<NpcTriggerMarker>() is not null) // else it has nothing that can be seen
            RequestInjectUtils.RequestInject(this);
        _npcs?.Meet(this);
        ShowSkin();
    }

    protected override void OnDestroyed()
    {
        _npcs?.SayGoodbye(this);
        _skinRequest++; // one that still loads is released when it arrives
        Release();
    }

    private void OnSkinChanged(string old, string skin) => ShowSkin();

    private void ShowSkin()
    {
        Release();
        _skinRequest++;
        if (_npcs?.GetSkinRef(SkinId) is { } skin)
            Host.Tasks.Detach(CreateSkinAsync(skin, _skinRequest));
    }

    private async Task CreateSkinAsync(Quillon.Assets.AssetReference reference, int request)
    {
        var animator = await _factory!.InstantiateAsync<SkeletonAnimator>(reference, null);
        if (IsDestroyed || request != _skinRequest)
        {
            _factory.ReleaseInstance(animator?.Object);
            return;
        }

        _skin = animator?.Object;
        if (_skin is not null)
            Object.Add(_skin);
    }

    private void Release()
    {
        _factory?.ReleaseInstance(_skin);
        _skin = null;
    }
}
