/*
 * Splits the parts of a mesh into runs of indices with bounds of their own. One way sorts
 * triangles into a grid over X and Z and rewrites the mesh's index array in place; the other keeps
 * the order and cuts at a fixed length. Patches point into that array, so a copy of the indices
 * has to be made after the cut.
 */
using System.Buffers;
using System.Numerics;

namespace Quillon.Rendering;

/// <summary>Triangles of one part of a mesh that lie near each other.</summary>
internal readonly record struct MeshPatch(MeshPart Part, Bounds Bounds)
{
    /// <summary>Fewer are drawn faster than they are tested.</summary>
    private const int LeastTriangles = 96;

    private const int MostAcross = 64;

    /// <summary>Keeps one of each size. The shared pool would keep some for every worker.</summary>
    private static readonly ArrayPool<uint> Room = ArrayPool<uint>.Create(maxArrayLength: 1 << 18, maxArraysPerBucket: 1);

    /// <summary>Puts the indices of each part in a new order.</summary>
    public static MeshPatch[] Cut(Mesh mesh, float metres)
    {
        var size = mesh.Bounds.Size;
        var patches = new List<MeshPatch>();
        foreach (var part in mesh.Parts)
        {
            // The limit per side grows with the root of the triangle count: 19200 triangles give
            // 19200 / 96 * 2 = 400, so at most 20 by 20 squares.
            var most = Math.Clamp((int)MathF.Sqrt(part.IndexCount / 3f / LeastTriangles * 2), 1, MostAcross);
            Cut(mesh, part, Math.Clamp((int)MathF.Round(size.X / metres), 1, most), Math.Clamp((int)MathF.Round(size.Z / metres), 1, most), patches);
        }

        return [.. patches];
    }

    public static MeshPatch[] CutEvery(Mesh mesh, int indices)
    {
        var patches = new List<MeshPatch>();
        foreach (var part in mesh.Parts)
        {
            // Each run has the full length, so the part's count must be a multiple of it, or the
            // last run reaches past the part.
            for (var at = part.FirstIndex; at < part.FirstIndex + part.IndexCount; at += indices)
                patches.Add(new(new(part.Slot, at, indices), BoundsOf(mesh.Vertices, mesh.Indices.AsSpan(at, indices))));
        }

        return [.. patches];
    }

    private static Bounds BoundsOf(MeshVertex[] vertices, ReadOnlySpan<uint> indices)
    {
        var bounds = Bounds.Empty;
        foreach (var index in indices)
            bounds = vertices[index].Extend(bounds);
        return bounds;
    }

    private static void Cut(Mesh mesh, MeshPart part, int columns, int rows, List<MeshPatch> patches)
    {
        var vertices = mesh.Vertices;
        var indices = mesh.Indices.AsSpan(part.FirstIndex, part.IndexCount);
        var unsorted = Room.Rent(indices.Length);
        indices.CopyTo(unsorted);
        // Height is ignored through the 0. The added centimetre keeps a flat mesh from dividing by
        // zero.
        var perMetre = new Vector3(columns, 0, rows) / (mesh.Bounds.Size + new Vector3(0.01f));
        var ends = new int[columns * rows + 1];
        // A counting sort: sizes go one slot up, so that the sums turn each slot into its square's
        // start. Squares with 6, 0 and 3 indices give 0, 6, 6, 9.
        for (var i = 0; i < indices.Length; i += 3)
            ends[SquareOf(i) + 1] += 3;
        for (var square = 1; square < ends.Length; square++)
            ends[square] += ends[square - 1];
        for (var i = 0; i < indices.Length; i += 3)
        {
            // Moves from the square's start to its end while it fills, here to 6, 6, 9, 9; equal
            // neighbours yield no patch.
            ref var end = ref ends[SquareOf(i)];
            unsorted.AsSpan(i, 3).CopyTo(indices[end..]);
            end += 3;
        }

        Room.Return(unsorted);
        var start = 0;
        foreach (var end in ends)
        {
            if (end > start)
                patches.Add(new(new(part.Slot, part.FirstIndex + start, end - start), BoundsOf(vertices, indices[start..end])));
            start = end;
        }

        int SquareOf(int first)
        {
            // Asks the copy, because the second pass overwrites the indices themselves.
            var middle = (vertices[unsorted[first]].Position + vertices[unsorted[first + 1]].Position + vertices[unsorted[first + 2]].Position) / 3;
            var at = (middle - mesh.Bounds.Min) * perMetre;
            return Math.Clamp((int)at.X, 0, columns - 1) + Math.Clamp((int)at.Z, 0, rows - 1) * columns;
        }
    }
}
