using System.Runtime.InteropServices;

namespace Quillon.Desktop;

/// <summary>The C library of most Linux systems keeps what drivers and compilers have freed. Elsewhere this does nothing.</summary>
public static unsafe class NativeHeap
{
    private const int NotNeeded = 4; // of madvise
    private const int TrimThreshold = -1, MapThreshold = -3, MostHeaps = -8, LargeBlock = 1 << 20;

    /// <summary>Bytes: a little less than the blocks that a driver keeps programs in.</summary>
    private const int ProgramBlock = 31 << 10;

    /// <summary>Bytes: as much as a page of the static world has, so that both fit the same gaps. A frame asks for less than so many.</summary>
    private const int Reserve = 4 << 20, Reserves = 2;

    /// <summary>The driver keeps a frame's triangles in blocks of this size, and needs so many more for a crowded street than for an empty one.</summary>
    private const int SmallBlock = 1 << 16, SmallBlocks = 512;

    private const int MostBlocks = 4096;

    private const int FramesBetweenRefills = 6, FramesBetweenSmallRefills = FramesBetweenRefills * 3;

    private const int ClearedBlock = LargeBlock * 2, FramesBetweenClearings = FramesBetweenRefills * 100;

    private static readonly delegate* unmanaged<int, int, int> Set = (delegate* unmanaged<int, int, int>)Find("mallopt");

    private static readonly delegate* unmanaged<nint, nint> MoveEnd = (delegate* unmanaged<nint, nint>)Find("sbrk");

    private static readonly delegate* unmanaged<nint, nuint, int, int> Advise = (delegate* unmanaged<nint, nuint, int, int>)Find("madvise");

    private static readonly HeapWorker Worker = new();
    private static readonly Stack<nint> Fillings = new(MostBlocks);
    private static void* s_lid; // lies above what was laid in, since the top of the heap goes back to the system by itself
    private static uint s_frames;
    private static volatile bool s_wasGivenBack;

    /// <summary>From now on large blocks go back to the system when they are freed. Later than at the very start it does only half as much.</summary>
    public static void Tighten()
    {
        if (Set is null)
            return;

        Set(MostHeaps, 2); // each of fifty threads would get one of its own, and keep what it needed once
        Set(MapThreshold, LargeBlock);
        Set(TrimThreshold, 1 << 26); // or the reserve, and what a software driver needs for each frame, would go back after a frame
    }

    /// <summary>
    /// The first touch of new memory costs up to 5 ms a megabyte, and a software driver touches all of a buffer when it makes
    /// it. So a worker touches a block of the calling thread's heap and frees it there, where the next buffers will find it.
    /// Call it once a frame while the driver is one in software.
    /// </summary>
    public static void RefillReserve()
    {
        if (Set is null || Worker.IsBusy || ++s_frames % FramesBetweenRefills != 0)
            return;
        if (s_frames % FramesBetweenClearings == 0)
        {
            ClearGaps();
            return;
        }

        // Small ones fill the gaps first, like the driver's. New buffers use them up as well.
        var (blocks, size) = s_wasGivenBack || s_frames % FramesBetweenSmallRefills == 0 ? (SmallBlocks, SmallBlock) : (Reserves, Reserve);
        s_wasGivenBack = false;
        Set(MapThreshold, Reserve * 2);
        Worker.Touch(blocks, size);
        Set(MapThreshold, LargeBlock);
    }

    /// <summary>
    /// The same once, for the many large buffers of a first scene: a worker touches that much of the calling thread's heap.
    /// <see cref="GiveBack"/> returns what nobody has used.
    /// </summary>
    public static void LayIn(int megabytes)
    {
        if (Set is null || Worker.IsBusy)
            return;

        Worker.Touch(megabytes * 2, LargeBlock / 2);
        NativeMemory.Free(s_lid);
        s_lid = NativeMemory.Alloc(LargeBlock / 2);
    }

    /// <summary>
    /// A software driver keeps a program in some forty blocks that stay half empty. Blocks that are mapped one by one take
    /// only the pages that somebody writes to. But the heap maps none while a gap in it is large enough, so these are filled meanwhile.
    /// </summary>
    public static T MapBlocksOf<T>(Func<T> makeProgram)
    {
        if (Set is null)
            return makeProgram();

        Set(MapThreshold, ProgramBlock);
        foreach (var size in (ReadOnlySpan<int>)[LargeBlock, LargeBlock / 8, ProgramBlock])
            FillGaps(size);
        try
        {
            return makeProgram();
        }
        finally
        {
            while (Fillings.TryPop(out var filling))
                NativeMemory.Free((void*)filling);
            Set(MapThreshold, LargeBlock);
        }
    }

    /// <summary>Returns to the system what lies empty. The next picture waits for new memory.</summary>
    public static void GiveBack()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim is not null)
            trim(0);
        s_wasGivenBack = true;
    }

    /// <summary>
    /// The same while pictures are drawn, from their thread: what the next ones need is held until a worker has done it. False
    /// when it has to be tried again.
    /// </summary>
    public static bool TryGiveBackBesidePictures()
    {
        if (Set is null)
            return true;
        if (Worker.IsBusy)
            return false;

        Worker.Touch(s_frames > 0 ? SmallBlocks : 1, SmallBlock, givesBack: true); // a graphics card needs no more
        return true;
    }

    /// <summary>Returns the pages of a large block that nobody needs, such as one about to be freed, whose pages the heap would keep.</summary>
    public static void GiveBack(nint block, int size)
    {
        var page = Environment.SystemPageSize;
        if (Advise is not null && size >= LargeBlock)
            Advise((block + page - 1) & -page, (nuint)((size - page) & -page), NotNeeded);
    }

    internal static nint Find(string name) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), name, out var function) ? function : 0;

    /// <summary>
    /// The heap keeps the pages of its gaps, some 40 MB after a fast drive. Those of the large ones go back, but for what the
    /// next pictures need. A worker does it without the heap's lock, for which they would wait.
    /// </summary>
    private static void ClearGaps()
    {
        Set(MapThreshold, Reserve * 2);
        Span<nint> needed = stackalloc nint[Reserves + SmallBlocks];
        for (var i = 0; i < needed.Length; i++)
            needed[i] = (nint)NativeMemory.Alloc(i < Reserves ? Reserve : (nuint)SmallBlock);
        Set(MapThreshold, ClearedBlock);
        FillGaps(ClearedBlock);
        Set(MapThreshold, LargeBlock);
        foreach (var block in needed)
            NativeMemory.Free((void*)block);
        Worker.Clear(Fillings, ClearedBlock);
    }

    /// <summary>What is mapped lies beyond the end of the heap, and tells that no gap of this size is left.</summary>
    private static void FillGaps(int size)
    {
        var isGap = true;
        while (isGap && Fillings.Count < MostBlocks)
        {
            var block = (nint)NativeMemory.Alloc((nuint)size);
            Fillings.Push(block);
            isGap = block < MoveEnd(0);
        }
    }

    /// <summary>Does one thing at a time with blocks of one size, and frees them.</summary>
    private sealed class HeapWorker : IThreadPoolWorkItem
    {
        private nint[] _blocks = new nint[SmallBlocks];
        private volatile int _count;
        private int _size;
        private Chore _chore;

        private enum Chore
        {
            Touch, TrimAndTouch, Clear,
        }

        public bool IsBusy => _count > 0;

        /// <param name="givesBack">First what lies beside the blocks goes back to the system.</param>
        public void Touch(int count, int size, bool givesBack = false)
        {
            foreach (ref var block in RoomFor(count))
                block = (nint)NativeMemory.Alloc((nuint)size);
            Begin(givesBack ? Chore.TrimAndTouch : Chore.Touch, count, size);
        }

        /// <summary>Their pages go back to the system.</summary>
        public void Clear(Stack<nint> blocks, int size)
        {
            var count = blocks.Count;
            foreach (ref var block in RoomFor(count))
                block = blocks.Pop();
            Begin(Chore.Clear, count, size);
        }

        public void Execute()
        {
            if (_chore == Chore.TrimAndTouch)
                GiveBack();
            foreach (var block in _blocks.AsSpan(0, _count))
            {
                if (_chore == Chore.Clear)
                    GiveBack(block, _size);
                else
                    TouchPagesOf(block);
                NativeMemory.Free((void*)block);
            }

            if (_chore != Chore.Touch)
                DriverCompiler.GiveBack();
            _count = 0;
        }

        private Span<nint> RoomFor(int count)
        {
            if (_blocks.Length < count)
                _blocks = new nint[count];
            return _blocks.AsSpan(0, count);
        }

        private void Begin(Chore chore, int count, int size)
        {
            (_chore, _size, _count) = (chore, size, count);
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        }

        private void TouchPagesOf(nint block)
        {
            for (var at = 0; at < _size; at += Environment.SystemPageSize)
                ((byte*)block)[at] = 0;
        }
    }
}
