/*
 * Runs the dropping game on screen. Activate starts the swing, Update moves the hanging crate,
 * DropBox puts a new BoxView in its place and lets it fall, and FixedUpdate steps that one. A
 * rested crate becomes a fixed obstacle in _resting and counts towards the win; a lost one only
 * frees the crane for the next. DropBox sets _isFalling and TakeNext clears it, so no second crate
 * can be dropped in between. Deactivate removes the crates without raising either event.
 */
using Korvane.Game.Core.Minigames.MinigamesService;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.Core.Minigames.DropboxMinigame;

/// <summary>A crane with a crate that swings over a pallet. A click, Space or Enter lets go.</summary>
public sealed class DropboxMinigameView : Canvas, IUpdate, IFixedUpdate
{
    private const float Gravity = 981; // 100 units are a metre
    /// <summary>
    /// The swing leaves just enough room for three crates: the pallet's top is at -172 + 13 = -159,
    /// three sides of 78 reach 75, and the bottom of the hanging crate is at 118 - 39 = 79.
    /// </summary>
    private const float LeastSwing = 0.005f, SwingHeight = 118, SwingWidth = 225, Depth = -300;

    private static readonly FlatBox Pallet = new(new(0, -172), new(112, 13), 0);

    private readonly Label _progressText = new() { Role = TextRole.Title, Color = Palette.Accent };
    private readonly Label _gameHint = new("_dropboxHint") { Color = Palette.Dim };
    private readonly Button _letGo = new("_dropboxLetGo", tone: Tone.Accent) { Shortcut = "space" };
    private readonly Panel _stage = new Clip(14) { IsForPointers = true };
    private readonly BoxView _movingBox = new();
    private readonly Polyline _rope = new(3) { Color = Palette.Dim, Place = Place.Center(), Width = 1, Height = 1 };
    private readonly List<BoxView> _boxes = []; // in the order of their fall
    /// <summary>
    /// The pallet and then each crate that has settled, as shapes that stay where they are, even
    /// when struck.
    /// </summary>
    private readonly List<FlatBox> _resting = [Pallet];
    private DropboxMinigameConfig _miniGameConfig = new();
    private int _progress;
    private float _movingTime;
    private Vector2 _startAnchor, _endAnchor;
    private bool _isActive, _isFalling;

    public DropboxMinigameView()
    {
        (FreesCursor, Order) = (true, MinigameBase.Layer);
        _stage.Sized(640, 430);
        // A press anywhere on the stage drops as the button does. A second press during a fall
        // does nothing, as DropBox turns it away.
        _stage.On(PointerKind.Down, data =>
        {
            if (data.Button == 0)
                DropBox();
        });
        _letGo.PressedDown += DropBox;
        _stage.Add(new Girder().At(Place.Top()));
        _stage.Add(_rope);
        _stage.Add(new Panel().Painted(new Surface { Fill = Color.FromHex("8A5A2B"), Corners = 4, Border = Color.FromHex("5E3C1B"), BorderWidth = 2 })
            .Sized(Pallet.Half.X * 2, Pallet.Half.Y * 2).At(Place.Center(Pallet.Center.X, Pallet.Center.Y)));
        _stage.Add(_movingBox);

        Add(Pieces.Shade(0.35f));
        Add(new Column(gap: 12, padding: new Edges(22, 18), items: Align.Stretch)
        {
            new Row(gap: 12, justify: Justify.Between) { new Label("_dropboxTitle") { Role = TextRole.Heading }, _progressText },
            _stage.Painted(new Surface { Fill = Fill.Vertical(Color.FromHex("5FA8D3").WithAlpha(0.55f), Color.FromHex("F2C98A").WithAlpha(0.45f)), Corners = 14 }),
            new Row(gap: 12, justify: Justify.Between) { _gameHint.Growing(), new KeyName("Player/Jump"), _letGo },
        }.Painted(Surfaces.Glass).At(Place.Center()));
    }

    public event Action? AllBoxesPlaced;
    public event Action? BoxRemoved;

    public void Activate(DropboxMinigameConfig config)
    {
        (_miniGameConfig, _movingTime, _isActive) = (config, 0, true);
        ShowProgress();
        (_startAnchor, _endAnchor) = (new(-SwingWidth, SwingHeight), new(SwingWidth, SwingHeight));
        if (Host.RandomFor(nameof(DropboxMinigameView)).Value <= 0.5f)
            (_startAnchor, _endAnchor) = (_endAnchor, _startAnchor);
        Swing();
    }

    public void Deactivate()
    {
        _isActive = false;
        foreach (var box in _boxes.ToArray())
        {
            // Without this, Remove would run OnBoxRemoved, which plays the sound of a loss and
            // raises BoxRemoved.
            Forget(box);
            box.Remove();
        }

        _boxes.Clear();
    }

    public void Update(float delta)
    {
        if (!_isActive)
            return;

        // Runs on during a fall, so the faded crate keeps swinging and the next drop starts from
        // wherever it is by then.
        _movingTime += delta;
        Swing();
    }

    public void FixedUpdate(float delta)
    {
        if (!_isActive || !_isFalling)
            return;

        var box = _boxes[^1];
        box.Step(_resting, _miniGameConfig, Gravity * _miniGameConfig.GravityScale, delta);
        // Step may already have removed the crate on timeout, which clears _isFalling; without
        // asking again it would be removed twice.
        if (_isFalling && box.Box.Center.Y < Depth)
            box.Remove();
    }

    /// <summary>There and back at the same speed.</summary>
    public static Vector2 SwingAt(Vector2 start, Vector2 end, float way)
    {
        var distance = Vector2.Distance(start, end);
        // Ends that coincide would make the divisions below divide by zero.
        if (distance < LeastSwing)
            return start;

        // Folds the way into one trip there and back. With ends 450 apart, a way of 275 lies 275
        // from the start; 675 is 225 past the far end, so half way back; 900 is the start again.
        var wrapped = way - 2 * distance * MathF.Floor(way / (2 * distance));
        return Vector2.Lerp(start, end, Math.Clamp(1 - Math.Abs(wrapped - distance) / distance, 0, 1));
    }

    private void Swing()
    {
        var place = SwingAt(_startAnchor, _endAnchor, _movingTime * _miniGameConfig.MovingBoxSpeed);
        _movingBox.Rect.AnchoredPosition = place;
        _rope.SetPoints([new(place.X, Girder.Bottom), place + new Vector2(0, BoxView.Side / 2)]);
    }

    private void DropBox()
    {
        if (!_isActive || _isFalling || _progress >= _miniGameConfig.AmountBoxesToWin)
            return;

        _isFalling = true;
        _gameHint.Alpha = 0; // keeps its room, or the button would jump
        _letGo.Interactable = false;
        var box = new BoxView();
        _stage.Add(box);
        box.Rect.AnchoredPosition = _movingBox.Rect.AnchoredPosition;
        _movingBox.Alpha = 0.25f; // the next one comes when this one has arrived
        box.Rested += OnBoxRested;
        box.Removed += OnBoxRemoved;
        box.Struck += OnBoxStruck;
        _boxes.Add(box);
        // Comes last: it takes the starting point from the position set above, and the handlers
        // have to be attached by the first step.
        box.Drop();
        Host.Audio?.PlayInstanceOnce("event:/Port/Release");
    }

    private void OnBoxRested(BoxView box)
    {
        // Stops listening first, so that this crate can't be counted twice.
        Forget(box);
        _resting.Add(box.Box);
        _progress++;
        ShowProgress();
        // After the last crate TakeNext is not called, so the button stays off and the hanging
        // crate faded.
        if (_progress < _miniGameConfig.AmountBoxesToWin)
            TakeNext();
        else
            AllBoxesPlaced?.Invoke();
    }

    /// <summary>
    /// Reached by a fall below Depth or by the timeout in Step. Progress stays as it was, and
    /// BoxRemoved is raised only when the crane is ready again.
    /// </summary>
    private void OnBoxRemoved(BoxView box)
    {
        Forget(box);
        _boxes.Remove(box);
        TakeNext();
        Host.Audio?.PlayInstanceOnce("event:/Port/Lost");
        BoxRemoved?.Invoke();
    }

    private void OnBoxStruck(float strength) => Host.Audio?.PlayInstanceOnce("event:/Port/Crate");

    private void TakeNext()
    {
        _isFalling = false;
        _letGo.Interactable = true;
        _movingBox.Alpha = 1;
    }

    private void Forget(BoxView box)
    {
        box.Rested -= OnBoxRested;
        box.Removed -= OnBoxRemoved;
        box.Struck -= OnBoxStruck;
    }

    private void ShowProgress() => _progressText.Text = $"{_progress}/{_miniGameConfig.AmountBoxesToWin}";

    /// <summary>What the crate hangs from.</summary>
    private sealed class Girder : Widget
    {
        /// <summary>
        /// The stage is 430 high, so its top edge is 215 above the middle; the girder reaches from
        /// there down to 193.
        /// </summary>
        public const float Bottom = 215 - Thickness;
        private const float Thickness = 22;

        public Girder() => (Width, Height, BlocksPointer) = (640, Thickness, false);

        protected override void OnPaint(DrawList list)
        {
            var area = Rect.Local;
            list.Box(area, Color.FromHex("E0703C"));
            for (var x = area.Min.X; x < area.Max.X; x += Thickness)
            {
                list.Line(new(x, area.Min.Y + 3), new(x + Thickness / 2, area.Max.Y - 3), 3, Color.FromHex("A84B22"));
                list.Line(new(x + Thickness / 2, area.Max.Y - 3), new(x + Thickness, area.Min.Y + 3), 3, Color.FromHex("A84B22"));
            }
        }
    }
}
