/*
 * Carries a problem as data, with its line, path and expectation as the message.
 */
namespace Rokkaku.Rules.Json;

public sealed class JsonProblemException(JsonProblem problem) : FormatException(problem.ToString())
{
    public JsonProblem Problem => problem;
}
