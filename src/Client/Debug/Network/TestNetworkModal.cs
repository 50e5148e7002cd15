/*
 * Asks the tester which member to be and hands the answer to the caller that awaits it. The caller
 * passes a Question with the members as JSON and a TaskCompletionSource, and Initialize makes a
 * button for each member. The source gets the chosen ID, Trouble for a wished failure, or an empty
 * string if the modal is hidden without a choice.
 */
using System.Text.Json.Nodes;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Debugging;

/// <summary>Where the testers' network asks who the tester is.</summary>
public sealed class TestNetworkModal : BaseModal
{
    /// <summary>What a tester chooses to see how the game takes it.</summary>
    public const string Trouble = "The test network has failed, as you wished.";

    private readonly Column people = new() { Gap = 12, Align = Align.Stretch };
    private TaskCompletionSource<string>? answer;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var question = (Question)data!;
        answer = question.Answer;
        // The buttons of an earlier question must go, or they would stand beside the new ones.
        people.Children.Clear();
        foreach (var member in JsonNode.Parse(question.Members)!["data"]!.AsArray())
            people.Children.Add(new Button((string)member!["name"]!, () => Choose((string)member["id"]!)) { Kind = ButtonKind.Second });
        people.Children.Add(new Button("Fail", () => Choose(Trouble)) { Kind = ButtonKind.Quiet });
    }

    /// <summary>However it goes, the sign-in waits for the answer.</summary>
    public override void Hide()
    {
        answer?.TrySetResult("");
        base.Hide();
    }

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children = { new Label("Test network: who are you?") { Style = Styles.Heading, Align = Align.Center }, people },
    });

    public void Choose(string id)
    {
        // The choice is set before closing, because the first TrySetResult wins and the empty one
        // in Hide then changes nothing.
        answer?.TrySetResult(id);
        CloseModal();
    }

    public sealed class Question(string members, TaskCompletionSource<string> answer) : ModalData
    {
        public string Members => members;

        public TaskCompletionSource<string> Answer => answer;
    }
}
