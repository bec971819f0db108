/*
 * Opens ActionInputView and switches IPlayerInputMap on and off with it.
 */
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class ActionInputViewProvider : InputViewProvider<ActionInputView, IPlayerInputMap>;
