using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quillon.Animation;

/// <summary>
/// The rotations of all bones over a clip. Each bone keeps only as many as the others can be told from: most fingers two, a
/// chest that breathes every eighth.
/// </summary>
internal sealed class BoneTracks
{
    /// <summary>How far a rotation may be from the drawn one: a twentieth of a degree.</summary>
    private const float Tolerance = 0.0005f;

    private readonly int _lastFrame;
    private readonly PackedRotation[] _rotations;
    private readonly byte[] _bones; // by group
    private readonly Group[] _groups;

    /// <param name="drawn">Frame after frame. Neighbours of one bone have the same sign.</param>
    public BoneTracks(Vector4[] drawn, int bones)
    {
        _lastFrame = drawn.Length / bones - 1;
        var (rotations, order, groups) = (new List<PackedRotation>(), new List<byte>(bones), new List<Group>());
        foreach (var group in Enumerable.Range(0, bones).GroupBy(bone => WidestSpacing(drawn, bones, bone)))
        {
            groups.Add(new(group.Key, order.Count, group.Count(), rotations.Count));
            order.AddRange(group.Select(static bone => (byte)bone));
            for (var frame = 0; frame < _lastFrame + group.Key; frame += group.Key)
                rotations.AddRange(group.Select(bone => new PackedRotation(drawn[Math.Min(frame, _lastFrame) * bones + bone])));
        }

        (_rotations, _bones, _groups) = ([.. rotations], [.. order], [.. groups]);
    }

    /// <param name="place">In frames from the start.</param>
    public void Sample(float place, Quaternion[] result)
    {
        foreach (ref readonly var group in _groups.AsSpan())
        {
            var part = Find(group, place, out var before, out var after);
            for (var i = 0; i < before.Length; i++)
            {
                var rotation = Vector4.Normalize(Vector4.Lerp(before[i].Unpack(), after[i].Unpack(), part));
                result[_bones[group.FirstBone + i]] = Unsafe.BitCast<Vector4, Quaternion>(rotation);
            }
        }
    }

    /// <summary>Adds the weighted rotations to a running sum, which the caller normalises at the end.</summary>
    public void Accumulate(float place, float weight, Span<Vector4> rotations)
    {
        foreach (ref readonly var group in _groups.AsSpan())
        {
            var part = Find(group, place, out var before, out var after);
            var bones = _bones.AsSpan(group.FirstBone, before.Length);
            for (var i = 0; i < bones.Length; i++)
            {
                var rotation = Vector4.Lerp(before[i].Unpack(), after[i].Unpack(), part);
                ref var sum = ref rotations[bones[i]];
                // Both signs of a quaternion mean the same turn; opposite ones would cancel each other out.
                sum += rotation * (Vector4.Dot(sum, rotation) < 0 ? -weight : weight);
            }
        }
    }

    /// <returns>How far the moment is on the way from the rotations before it to those after it.</returns>
    private float Find(in Group group, float place, out ReadOnlySpan<PackedRotation> before, out ReadOnlySpan<PackedRotation> after)
    {
        var row = Math.Min((int)place, _lastFrame - 1) / group.Spacing;
        var (frame, first) = (row * group.Spacing, group.FirstRotation + row * group.Count);
        before = _rotations.AsSpan(first, group.Count);
        after = _rotations.AsSpan(first + group.Count, group.Count);
        return (place - frame) / Math.Min(group.Spacing, _lastFrame - frame);
    }

    /// <summary>Frames from one rotation that has to be kept to the next.</summary>
    private int WidestSpacing(Vector4[] drawn, int bones, int bone)
    {
        foreach (var spacing in (ReadOnlySpan<int>)[_lastFrame, 8, 4, 2])
        {
            if (spacing <= _lastFrame && IsTold(spacing))
                return spacing;
        }

        return 1;

        bool IsTold(int spacing)
        {
            for (var frame = 0; frame < _lastFrame; frame++)
            {
                var from = frame / spacing * spacing;
                var to = Math.Min(from + spacing, _lastFrame);
                var told = Vector4.Normalize(Vector4.Lerp(drawn[from * bones + bone], drawn[to * bones + bone], (float)(frame - from) / (to - from)));
                if (Vector4.DistanceSquared(told, drawn[frame * bones + bone]) > Tolerance * Tolerance)
                    return false;
            }

            return true;
        }
    }

    /// <summary>Bones with the same spacing. Their rotations lie row after row.</summary>
    private readonly record struct Group(int Spacing, int FirstBone, int Count, int FirstRotation);
}
