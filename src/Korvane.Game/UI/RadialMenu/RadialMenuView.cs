using Korvane.Game.Core.RadialMenu;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.RadialMenu;

/// <summary>Buttons in a ring. The middle says what the pointer is on, and leads back.</summary>
public sealed class RadialMenuView : BaseView
{
    private const float Radius = 168, LargeRadius = 205, SwitchSeconds = 0.14f;
    private const int SmallRing = 8;

    private readonly Ring _ring = new(Radius);
    private readonly RingDisc _disc = new(Radius) { IsForPointers = true };
    private readonly Label _chosen = new("", TextRole.Heading) { Size = 20, Wraps = true, MaxLines = 3, TextAlign = 0.5f, Width = 170 };
    private readonly Label _about = new("", TextRole.Caption) { MaxLines = 1, TextAlign = 0.5f, Width = 150 };
    private readonly List<RadialButton> _buttons = [];
    private int _chosenIndex = -1;

    public RadialMenuView()
    {
        (FreesCursor, CentersCursor, LetsPlayOn) = (true, true, true);
        Data = new() { AnimationDuration = 0.16f, HiddenScale = 0.86f, ShowScaleEase = Ease.OutBack };
        _disc.Leaned += LeanTo;
        Content = new Panel
        {
            _disc.At(Place.Center()),
            _ring.At(Place.Center()),
            new DeviceHint("", "Camera/Look", "_ringChoose", size: 12).At(Place.Center(0, 68)),
            _about.At(Place.Center(0, 46)),
            _chosen.At(Place.Center(0, 8)),
            new Button(Icons.Get(MaterialIconKind.ArrowLeft), () => BackClicked?.Invoke(), Tone.Quiet) { Shortcut = "escape", IsAside = true }
                .At(Place.Center(0, -66)),
        }.Sized(600, 600);
        Add(Content.At(Place.Center()));
    }

    public event Action<int>? ButtonClicked;
    public event Action? BackClicked;

    public void Initialize(IReadOnlyList<ButtonViewData> buttons, string about = "")
    {
        Clear();
        _about.Text = about;
        _ring.Radius = buttons.Count > SmallRing ? LargeRadius : Radius;
        for (var i = 0; i < buttons.Count; i++)
        {
            var number = i;
            var button = new RadialButton(buttons[i]);
            button.Chosen += () => Choose(number);
            button.Left += () => Leave(button);
            button.On(PointerKind.Click, _ => Click(number));
            _buttons.Add(button);
            _ring.Add(button);
        }

        _chosenIndex = -2; // shown anew in any case
        Choose(-1);
        LayoutNow(); // or a pointer that rests would light a part as the ring before was divided
        if (IsVisible)
            Spring();
    }

    public void DeactivateButton(int id) => Change(id, static button => button.Deactivate());

    public void SetButtonAlternativeState(int id, bool isAlternative) => Change(id, button => button.SetAlternativeState(isAlternative));

    public override void Activate()
    {
        base.Activate();
        Look.Enabled = false; // its stick points at the buttons
    }

    public override void Deactivate()
    {
        base.Deactivate();
        Look.Enabled = Look.Map.Enabled; // a window may have come meanwhile, under which the camera rests
        Clear();
    }

    private InputAction Look => Host.Get<InputSystem>().Find("Camera/Look");

    private void LeanTo(Vector2 way)
    {
        if (_ring.IndexTowards(way) is var index && index != _chosenIndex && index >= 0 && index < _buttons.Count && _buttons[index].Interactable)
            Host.Get<InterfaceSystem>().SetFocus(_buttons[index]);
    }

    private void Clear()
    {
        _ring.Object.DestroyChildren();
        _buttons.Clear();
    }

    private void Change(int id, Action<RadialButton> change)
    {
        var index = _buttons.FindIndex(button => button.Id == id);
        if (index < 0)
            return;

        change(_buttons[index]);
        if (index != _chosenIndex)
            return;
        if (_buttons[index].Interactable)
            _buttons[index].WriteOn(_chosen);
        else
            Choose(-1);
    }

    /// <summary>One ring leads to the next with a short step forward.</summary>
    private void Spring()
    {
        Host.Tweens.Kill(_ring.Transform);
        _ring.Transform.LocalScale = new Vector3(0.9f);
        _ring.Transform.ScaleTo(1, SwitchSeconds).Unscaled().With(Ease.OutBack);
    }

    private void Choose(int index)
    {
        if (index >= _buttons.Count) // a ring that goes still hears the pointer
            return;
        if (index >= 0 && !_buttons[index].Interactable)
            index = -1; // it can only be read
        if (index == _chosenIndex)
            return;

        _chosenIndex = index;
        _disc.Show(index, _buttons.Count, _ring.Radius);
        if (index >= 0)
            _buttons[index].WriteOn(_chosen);
        else
            _chosen.Text = "";
    }

    /// <summary>A click beside all parts chooses none, and Enter on the arrow leads back, so none is lit.</summary>
    private void Leave(RadialButton button)
    {
        if (_buttons.IndexOf(button) == _chosenIndex) // a ring that is gone still loses the keys
            Choose(-1);
    }

    private void Click(int index)
    {
        if (index >= 0 && index < _buttons.Count && _buttons[index].Interactable)
            ButtonClicked?.Invoke(_buttons[index].Id);
    }
}
