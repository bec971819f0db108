using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Inventory;

/// <summary>
/// One cell of a bag: shows a thing and tells what the pointer does with it. What that means is its screen's business.
/// </summary>
public class InventoryItemUIElement : Panel
{
    public const float Size = 68;

    private const float DimmedAlpha = 0.25f, DraggedAlpha = 0.3f;

    private static readonly Color Shade = Color.Black.WithAlpha(0.75f); // texts lie over pictures
    private static readonly Surface WrongGender = Surfaces.Slot with { Fill = Palette.Bad.WithAlpha(0.28f), Border = Palette.Bad.WithAlpha(0.6f) };

    private readonly Image _image = new(null, 46) { Place = Place.Center(2, -2) };
    private readonly Image _personalIcon = Pieces.Icon(MaterialIconKind.AccountLock, 14).At(Place.TopRight(5, 5));
    private DragLayer? _dragLayer; // null for a cell that nothing can be dragged out of
    private int _load; // counts the icons that were asked for: only the last one is shown
    private bool _isDimmed, _isDragged, _isHovered;

    public InventoryItemUIElement()
    {
        Add(_image);
        Add(CountText);
        Add(WeightText);
        Add(_personalIcon);
        (Surface, _personalIcon.Visible) = (Surfaces.Slot, false);
        On(PointerKind.BeginDrag, BeginDrag);
        On(PointerKind.Drag, data =>
        {
            if (!_isDragged)
                return;

            _dragLayer!.MoveTo(data.Position);
            Dragged?.Invoke(this);
        });
        On(PointerKind.EndDrag, _ => FinishDrag());
        On(PointerKind.Click, _ => Click?.Invoke(this));
        On(PointerKind.Enter, _ => Hover(true));
        On(PointerKind.Exit, _ => Hover(false));
    }

    public event Action<InventoryItemUIElement>? StartDrag;
    public event Action<InventoryItemUIElement>? Dragged;

    /// <summary>While the picture still hangs where it was let go.</summary>
    public event Action<InventoryItemUIElement>? EndDrag;

    public event Action<InventoryItemUIElement>? Click;
    public event Action<InventoryItemUIElement, bool>? Hovered;

    /// <summary>What can be put here.</summary>
    public virtual bool Accepts(InventoryItemConfig item) => true;

    /// <summary>Null for an empty cell.</summary>
    public InventoryStack? Data { get; private set; }

    /// <summary>Of the cell, or of a weapon's slot; -1 for clothes.</summary>
    public int Index { get; private set; }

    /// <summary>Something is held over it that could come here.</summary>
    public bool IsTarget
    {
        set
        {
            if (field == value)
                return;

            field = value;
            ApplySurface();
        }
        get;
    }

    /// <summary>Pixels from the lower left corner.</summary>
    public Vector2 Center => Rect.ToWorld(Rect.Local.Center);

    /// <summary>How near a dropped thing has to be, in pixels.</summary>
    public float DropRadius => Vector2.Distance(Rect.ToWorld(Rect.Local.Min), Rect.ToWorld(new(Rect.Local.Max.X, Rect.Local.Min.Y))) * 0.6f;

    protected Label CountText { get; } = new() { Role = TextRole.Number, Size = 13, Glow = Shade, Place = Place.BottomRight(6, 3) };
    protected Label WeightText { get; } = new() { Role = TextRole.Caption, Size = 12, Color = Palette.Dim, Glow = Shade, Place = Place.TopLeft(6, 3) };
    protected bool IsWrongGender { get; private set; }

    public virtual void Fill(int index, InventoryStack? stack, DragLayer? dragLayer, ItemIconsLoader icons)
    {
        if (_isDragged && (stack?.Item.Id != Data?.Item.Id || index != Index))
            CancelDrag(); // what is held is no longer here

        (Index, Data, _dragLayer) = (index, stack, dragLayer);
        (CountText.Visible, WeightText.Visible) = (stack is not null, stack is not null);
        if (stack is null)
        {
            _load++;
            (_image.Picture, _image.Visible) = (null, false);
            return;
        }

        CountText.Text = stack.Item is FishingRodInventoryItemConfig { Durability: > 0 } rod
            ? $"{rod.GetDurabilityLeft(stack.Metadata)}/{rod.Durability}"
            : $"{stack.Count}x";
        WeightText.Text = stack.TotalWeight.ToString("0.##", Host.Texts.Culture);
        LoadIconAsync(stack, icons).Forget();
    }

    public void SetWrongGender(bool isWrongGender)
    {
        IsWrongGender = isWrongGender;
        ApplySurface();
    }

    /// <param name="playerId">The character who looks.</param>
    public void SetPersonal(uint playerId)
    {
        _personalIcon.Visible = Data is { IsPersonal: true };
        _personalIcon.Tint = Data?.OwnerId == playerId ? Palette.Warning : Palette.Bad;
    }

    public void SetDimmed(bool isDimmed)
    {
        _isDimmed = isDimmed;
        (CountText.Alpha, WeightText.Alpha, _personalIcon.Alpha) = isDimmed ? (DimmedAlpha, DimmedAlpha, DimmedAlpha) : (1, 1, 1);
        ApplyIconAlpha();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        CancelDrag();
    }

    protected virtual void ApplySurface() => Surface = IsTarget ? Surfaces.CardChosen with { Corners = 12 }
        : IsWrongGender ? WrongGender
        : _isHovered ? Surfaces.CardHover with { Corners = 12 }
        : Surfaces.Slot;

    private void BeginDrag(PointerEvent data)
    {
        if (_dragLayer is null || Data is null || data.Button != 0)
            return;

        _isDragged = true;
        ApplyIconAlpha();
        _dragLayer.Show(_image.Picture, data.Position);
        StartDrag?.Invoke(this);
    }

    private void FinishDrag()
    {
        if (!_isDragged)
            return;

        EndDrag?.Invoke(this);
        CancelDrag();
    }

    private void CancelDrag()
    {
        if (!_isDragged)
            return;

        _isDragged = false;
        _dragLayer?.Hide();
        ApplyIconAlpha();
    }

    private void Hover(bool isHovered)
    {
        _isHovered = isHovered;
        ApplySurface();
        Hovered?.Invoke(this, isHovered);
    }

    private void ApplyIconAlpha() => _image.Alpha = _isDimmed ? DimmedAlpha : _isDragged ? DraggedAlpha : 1;

    private async Task LoadIconAsync(InventoryStack stack, ItemIconsLoader icons)
    {
        var load = ++_load;
        var loading = icons.LoadIconAsync(stack.Item, stack.Metadata.GetMaterialIndex());
        if (!loading.IsCompleted)
            _image.Visible = false; // rather nothing than the thing before
        var picture = await loading;
        if (load == _load)
            (_image.Picture, _image.Visible) = (picture, true);
    }
}
