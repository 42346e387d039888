/*
 * Feeds the content check one faulty edit at a time through FaultyContent.IsRefused, which gets
 * the file, the right text, the wrong one in its place and words that the refusal has to contain.
 */
namespace MurrelKovrel.Tests.Films;

public class FilmRuleTests
{
    const string Camera = "templates/sharing/camera.json";

    [Theory]
    [InlineData(Camera, "channels/run", "channels/global", "saved with the run")]
    [InlineData(Camera, "\"switchedOn\": false, ", "", "switched off until")]
    [InlineData(Camera, ", \"picture\": \"sharing/picture\"", "", "a picture of its own")]
    [InlineData(Camera, "\"Default\", \"Film\"", "\"Default\"", "has to see the layer")]
    [InlineData(Camera, "{ \"type\": \"GrabRecorder\" }", "{ \"type\": \"Dispatcher\" }", "belongs on the root object")]
    [InlineData("templates/shelter/camera.json", "\"Passing\"", "\"Film\"", "Only the film's camera")]
    [InlineData("assets/sharing.json", "secret\", \"_saveEvent\": \"channels/settings", "secret\", \"_saveEvent\": \"channels/global",
        "enciphered")]
    [InlineData("texts/English/sharing.json", "We have been below.", null, "1 to 140 characters")]
    public void The_content_check_refuses(string file, string right, string? wrong, string words) =>
        FaultyContent.IsRefused([(file, right, wrong ?? new('x', 140), words)]);
}
