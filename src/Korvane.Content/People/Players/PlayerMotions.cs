using Korvane.Content.People.Body;
using Korvane.Content.People.Clips;
using Quillon.Animation;

namespace Korvane.Content.People.Players;

/// <summary>The clips of one kind of body as players use them. All players of that kind share the motions.</summary>
public sealed class PlayerMotions(bool isWoman)
{
    private static readonly (float Speed, string Pace)[] Paces = [(1.5f, "walk"), (4, "run"), (8, "sprint")];
    private static readonly (float Speed, string Pace)[] Leaps = [(0, ""), (4, "_run"), (8, "_sprint")];

    private readonly ClipBook _clips = isWoman ? ClipBook.Women : ClipBook.Men;

    public Skeleton Skeleton => _clips.Skeleton;

    public AnimationClip this[string clip] => _clips[clip];

    public PlaneMotion Locomotion => field ??= _clips.CreateLocomotion();

    /// <inheritdoc cref="ClipBook.FindMotion"/>
    public Motion? Find(string name) => _clips.FindMotion(name);

    public Motion Get(string name) => Find(name) ?? throw new ArgumentException($"People have no movement named {name}");

    /// <summary>A start or a stop at any speed.</summary>
    public LineMotion AtPace(string start, string end = "") =>
        new([.. Paces.Select(pace => (pace.Speed, _clips[$"{start}_{pace.Pace}{end}"]))]) { FadeSeconds = 0.12f };

    /// <summary>Into or out of the air at any speed.</summary>
    public LineMotion Leap(string kind, string side) =>
        new([.. Leaps.Select(pace => (pace.Speed, _clips[$"{kind}{pace.Pace}_{side}"]))]) { FadeSeconds = 0.1f };

    /// <summary>Bones that follow an upper layer, with a soft border at the hips.</summary>
    public BoneMask UpperBody => field ??= new BoneMask(Skeleton)
        .With(HumanRig.Prefix + "Spine").WithOnly(HumanRig.Prefix + "Spine", 0.4f).WithOnly(HumanRig.Prefix + "Spine1", 0.75f);

    public BoneMask Arms => field ??= new BoneMask(Skeleton)
        .With(HumanRig.Prefix + "LeftShoulder").With(HumanRig.Prefix + "RightShoulder");
}
