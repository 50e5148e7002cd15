using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <param name="FtueStateId">The step that it belongs to.</param>
/// <param name="Text">The key of what is said.</param>
/// <param name="Target">What it is about. It is looked for when its turn comes, and may be missing.</param>
public sealed record FtuePrompt(int FtueStateId, string Text, Func<Node?> Target);

/// <summary>
/// Leads through a screen step by step: all goes dark but one thing, and a sentence says what it is. A click anywhere goes on, and so does a click on the
/// thing itself.
/// </summary>
public sealed class FtuePromptsHandler : Node
{
    private const float DarkenSeconds = .3f, PopSeconds = .4f, Away = 34, Margin = 24;

    private readonly IReadOnlyList<FtuePrompt> prompts;
    private readonly Dark dark;
    private readonly TextPromptPopup plate = new() { IsLarge = false, Active = false, Layer = Dark.OverIt + 1 };
    private readonly Lid glass;
    private Node? lifted;
    private Action? onClick;
    private int state;
    private bool isExplaining; // also while something covers the page

    public FtuePromptsHandler(IReadOnlyList<FtuePrompt> prompts)
    {
        this.prompts = prompts;
        Inset = 0;
        Children.Add(dark = new Dark(OnTouch) { Active = false });
        Children.Add(plate);
        Children.Add(glass = new Lid(OnTouch));
    }

    public void Initialise(Action click)
    {
        onClick = click;
        DeactivateAllPrompts();
    }

    public void DeactivateAllPrompts()
    {
        isExplaining = false;
        Hide();
    }

    /// <summary>What has opened over the page meanwhile comes first, and the lesson goes on after it.</summary>
    protected override void LateUpdate()
    {
        base.LateUpdate();
        if (!isExplaining || FindParent<BaseModal>() is not { } page || ModalManager.I.IsInFront(page) == glass.Active)
            return;
        if (glass.Active)
            Hide();
        else
            GoToState(state);
    }

    private void Hide()
    {
        lifted?.Layer = null;
        lifted = null;
        dark.Active = plate.Active = glass.Active = false;
    }

    public void OnTouch() => onClick?.Invoke();

    public void HideState(int id)
    {
        if (state == id)
            DeactivateAllPrompts();
    }

    public void GoToState(int id)
    {
        if (prompts.FirstOrDefault(prompt => prompt.FtueStateId == id) is not { } prompt)
            return;
        var wasDark = dark.Active;
        lifted?.Layer = null;
        state = id;
        isExplaining = true;
        lifted = prompt.Target();
        lifted?.Layer = Dark.OverIt;
        dark.Active = glass.Active = plate.Active = true;
        if (!wasDark)
        {
            dark.Alpha = 0;
            dark.FadeTo(Dark.Depth, DarkenSeconds);
        }
        plate.UpdateTitle("");
        plate.UpdatePrompt(prompt.Text);
        PlacePlate();
        plate.Scale = Vector2.Zero;
        plate.ScaleTo(1, PopSeconds).With(Eases.OutBack);
    }

    /// <summary>On that side of the thing where there is more room.</summary>
    private void PlacePlate()
    {
        plate.Pivot = new Vector2(.5f);
        if (lifted == null)
        {
            plate.WorldPosition = Vector2.Zero;
            return;
        }
        var middle = lifted.ToWorld(lifted.Size / 2);
        var half = lifted.Size * lifted.WorldScale / 2;
        var way = middle.Y > 0 ? -1 : 1;
        var room = ViewFit.Width / 2 - Margin - plate.Width / 2;
        plate.WorldPosition = new Vector2(Math.Clamp(middle.X, -Math.Max(0, room), Math.Max(0, room)), middle.Y + way * (half.Y + Away + plate.Height / 2));
    }
}
