/*
 * Hands the arguments and the console to a session, whose result becomes the exit code.
 */
using Playtest;

return Session.Start(args, Console.Out);
