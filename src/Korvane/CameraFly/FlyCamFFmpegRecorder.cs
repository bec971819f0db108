using System.Globalization;
using Quillon;
using Quillon.Rendering;

namespace Korvane.CameraFly;

/// <summary>
/// Films what a camera sees, sixty pictures a second of real time, through an encoder that is no part of the game. A camera
/// of its own draws them, so that the window goes on showing the city.
/// </summary>
internal sealed class FlyCamFFmpegRecorder(string encoder, Camera source)
{
    private const int Width = 1920, Height = 1080, FrameRate = 60;
    private const int MostWaiting = 30; // of 8 MB each

    private Camera? _film; // null while nothing is recorded
    private PipedProgram? _program; // each film has its own
    private double _owed; // seconds that the film is behind

    public bool IsRecording => _film is not null;

    public void Start(string folder)
    {
        if (IsRecording)
            return;

        Directory.CreateDirectory(folder);
        var file = Path.Combine(folder, $"fly_{source.Host.Time.UtcNow.ToLocalTime().ToString("yyyy-MM-dd_HH-mm-ss", CultureInfo.InvariantCulture)}.mp4");
        _program = PipedProgram.Start(encoder,
        [
            "-y", "-f", "rawvideo", "-vcodec", "rawvideo", "-pix_fmt", "rgba", "-s", $"{Width}x{Height}", "-r", $"{FrameRate}", "-i", "-",
            "-vf", "vflip", "-c:v", "libx264", "-pix_fmt", "yuv420p", "-preset", "ultrafast", "-crf", "23", file,
        ], MostWaiting);
        if (_program is null)
        {
            Log.Error($"[FlyCamRecorder] FFmpeg executable not found at: {encoder}");
            return;
        }

        var eye = new GameObject("Film camera");
        source.Object.Add(eye);
        _film = eye.Add<Camera>();
        (_film.Target, _film.Far, _owed) = (new RenderTexture(Width, Height) { EachFrame = false }, source.Far, 0);
        Log.Message($"[FlyCamRecorder] Started recording via Process: {file}");
    }

    /// <summary>A slow frame fills several pictures of the film, and a quick one maybe none.</summary>
    public void Update(double delta)
    {
        if (_film is not { Target: { } target } || _program is not { } program)
            return;

        if (program.HasEnded)
        {
            Log.Error("[FlyCamRecorder] The encoder has ended before the film");
            Stop();
            return;
        }

        _film.FieldOfView = source.FieldOfView;
        _owed += delta;
        var pictures = (int)(_owed * FrameRate);
        _owed -= (double)pictures / FrameRate;
        if (pictures > 0)
            target.Request(picture => program.Write(picture.Pixels, pictures));
    }

    /// <summary>The encoder takes as long as it needs to finish the file.</summary>
    public void Stop()
    {
        if (_film is not { } film)
            return;

        film.Object.Destroy();
        _film = null;
        FinishAsync(_program!).Forget();
    }

    private static async Task FinishAsync(PipedProgram program) =>
        Log.Message(await program.FinishAsync() ? "[FlyCamRecorder] Encoding finished." : "[FlyCamRecorder] The film is not whole.");
}
